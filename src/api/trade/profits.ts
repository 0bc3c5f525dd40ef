import { recordReply } from "@/core/net/BaseApi";
import { list, type RecordOf, real, record, text } from "@/core/record";
import { FundSeriesEventVO, FundSeriesListVO } from "./series";
import { get } from "./tradeService";

/**
 * A fund's return from the beginning of the period until the date `x`: `y` is its own, `y1` that of similar funds, `y2`
 * that of a reference index.
 */
export const AccProfitPointVO = record({
  /** The user's trades and the fund's events on this date. */
  eventPoints: list(FundSeriesEventVO).leftOut(),
  x: text,
  y: real,
  y1: real,
  y2: real,
});
export type AccProfitPointVO = RecordOf<typeof AccProfitPointVO>;

export const AccProfitSeriesVO = record({ referenceSeriesName: text, series: list(AccProfitPointVO).leftOut() });
export type AccProfitSeriesVO = RecordOf<typeof AccProfitSeriesVO>;

export const FundProfitChangeVO = record({ x: text, y: real });
export type FundProfitChangeVO = RecordOf<typeof FundProfitChangeVO>;

/** The daily profits of a holding over a period. */
export const FundProfitRecordsVO = record({
  fundProfitChanges: list(FundProfitChangeVO).leftOut(),
  latestProfit: text,
  maxAbsProfitValue: real,
  minAbsProfitValue: real,
});
export type FundProfitRecordsVO = RecordOf<typeof FundProfitRecordsVO>;

export type ChartPeriod = "3m" | "6m" | "1y" | "3y" | "whole";
export type ProfitPeriod = "ytd" | "1w" | "1m" | "3m" | "1y";

export const profitsApi = {
  /** Loads a holding's total profit in yuan, day by day. */
  getFundAccProfitSeries: (productCode: string) =>
    get("/holding/fundAccProfitSeries", recordReply(FundSeriesListVO), { productCode }),

  /** Loads a fund's return over a period, with the user's trades. */
  getAccProfitSeries: (productCode: string, periodType: ChartPeriod) =>
    get("/trade/accProfitSeries", recordReply(AccProfitSeriesVO), { productCode, periodType }),

  getFundProfitRecords: (productCode: string, periodType: ProfitPeriod) =>
    get("/holding/fundProfitRecords", recordReply(FundProfitRecordsVO), { productCode, periodType }),
};

/**
 * Returns the length of a day's bar in the list of daily profits. The larger the profit or loss, the longer the bar, by
 * up to `room`. The bar has the least length on a day without profit, or if the profits of all days are equal.
 */
export function profitBarLength(
  profit: number,
  { minAbsProfitValue, maxAbsProfitValue }: FundProfitRecordsVO,
  room: number,
) {
  const least = 10;
  const range = (maxAbsProfitValue ?? 0) - (minAbsProfitValue ?? 0);
  if (profit === 0 || range <= 0) return least;
  return least + ((Math.abs(profit) - (minAbsProfitValue ?? 0)) / range) * room;
}
