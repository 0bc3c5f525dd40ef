import { integer, type RecordOf, real, record, text, truth } from "@/core/record";

/** How a fund can be traded, and its latest figures. */
export const FundTradeFlagsVO = record({
  /** From 0, the lowest, to 4. */
  riskLevel: integer,
  /** Whether the fund is a money-market fund. */
  cashFundCode: truth,
  purchasable: truth,
  subscribable: truth,
  investPlanable: truth,
  redeemable: truth,
  convertible: truth,
  /** 2 for private placements, which are sold on web pages. */
  pmsType: integer,
  updateTime: text,
  secondaryFundType: integer,
  yearChange: real,
  sevenDayAnnualYield: real,
  fundStatus: text,
});
export type FundTradeFlagsVO = RecordOf<typeof FundTradeFlagsVO>;
