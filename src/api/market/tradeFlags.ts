import { integer, type RecordOf, real, record, text, truth } from "@/core/record";

/** What can be done with a fund, and its latest figures. */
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
  /** 2: sold through the web pages for private placements. */
  pmsType: integer,
  updateTime: text,
  secondaryFundType: integer,
  yearChange: real,
  sevenDayAnnualYield: real,
  fundStatus: text,
});
export type FundTradeFlagsVO = RecordOf<typeof FundTradeFlagsVO>;
