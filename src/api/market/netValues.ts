import { listReply, recordReply } from "@/core/net/BaseApi";
import { asText, list, type RecordOf, real, record, text } from "@/core/record";
import { FundSeriesListVO } from "../trade/series";
import { get } from "./marketService";

/**
 * A fund's figures on one day. For a money-market fund, `dailyYieldBp` is the profit of 10,000 shares in yuan, and
 * `sevenDayAnnualYield` is in percent. Other funds have the net value (`unit`), the net value with all earlier
 * dividends (`addUp`), and its change in percent (`growthRate`).
 */
export const NavHistoryPointVO = record({
  /** The date. */
  stage: text,
  unit: real.or(0),
  addUp: real.or(0),
  growthRate: real.or(0),
  dailyYieldBp: real.or(0),
  sevenDayAnnualYield: real.or(0),
});
export type NavHistoryPointVO = RecordOf<typeof NavHistoryPointVO>;

/** A fund's return over a period, compared with similar funds. */
export const StageGainVO = record({ stage: text, change: real, average: real, rank: asText, total: asText });
export type StageGainVO = RecordOf<typeof StageGainVO>;

/** How expensive the companies of an index are: their price-earnings ratio (PE) and its past range. */
export const IndexValuePointVO = record({
  dividendYield: real,
  /** From 0 to 1. The fraction of the past in which the PE was lower. */
  perPercent: real,
  perMin: real,
  perMax: real,
  per: real,
  pev: real,
});
export type IndexValuePointVO = RecordOf<typeof IndexValuePointVO>;

export const IndexValueVO = record({ indexValueList: list(IndexValuePointVO) });
export type IndexValueVO = RecordOf<typeof IndexValueVO>;

const PAGE_SIZE = 50;

/** A `periodType` is "3m", "6m", "1y", "3y" or "whole". */
export const netValuesApi = {
  /** Loads one page of a fund's net values. The latest day comes first. */
  getNavHistory: (productCode: string, pageNum: number) =>
    get("/market/fund/historyNetWorth", listReply(NavHistoryPointVO), { productCode, pageNum, pageSize: PAGE_SIZE }),

  getStageGains: (productCode: string) => get("/market/fund/fundStageGain", listReply(StageGainVO), { productCode }),

  /** Loads what 10,000 shares of a money-market fund earned each day. */
  getFundProfits: (productCode: string, periodType: string) =>
    get("/market/fund/profits", recordReply(FundSeriesListVO), { productCode, periodType }),

  /** Loads the seven-day yields of a money-market fund, as fractions. */
  getFundYields: (productCode: string, periodType: string) =>
    get("/market/fund/yields", recordReply(FundSeriesListVO), { productCode, periodType }),

  getIndexValue: (productCode: string) => get("/market/fund/indexValue", recordReply(IndexValueVO), { productCode }),
};
