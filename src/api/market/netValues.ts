import { listReply, recordReply } from "@/core/net/BaseApi";
import { asText, list, type RecordOf, real, record, text } from "@/core/record";
import { FundSeriesListVO } from "../trade/series";
import { get } from "./marketService";

/** One day: two net values and the growth in per cent, or the two yields of a money fund. */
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

/** A fund's return over a period, among those like it. */
export const StageGainVO = record({ stage: text, change: real, average: real, rank: asText, total: asText });
export type StageGainVO = RecordOf<typeof StageGainVO>;

/** How dear the companies of an index are: their price over their earnings, in its own history. */
export const IndexValuePointVO = record({
  dividendYield: real,
  /** From 0 to 1. */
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

/** Periods are "3m", "6m", "1y", "3y" and "whole". */
export const netValuesApi = {
  /** Newest first. */
  getNavHistory: (productCode: string, pageNum: number) =>
    get("/market/fund/historyNetWorth", listReply(NavHistoryPointVO), { productCode, pageNum, pageSize: PAGE_SIZE }),

  getStageGains: (productCode: string) => get("/market/fund/fundStageGain", listReply(StageGainVO), { productCode }),

  /** What 10,000 shares of a money fund earned each day. */
  getFundProfits: (productCode: string, periodType: string) =>
    get("/market/fund/profits", recordReply(FundSeriesListVO), { productCode, periodType }),

  /** The seven-day yields of a money fund, as fractions. */
  getFundYields: (productCode: string, periodType: string) =>
    get("/market/fund/yields", recordReply(FundSeriesListVO), { productCode, periodType }),

  getIndexValue: (productCode: string) => get("/market/fund/indexValue", recordReply(IndexValueVO), { productCode }),
};
