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
  /** 2 for private placements, which users buy and sell on web pages. */
  pmsType: integer,
  updateTime: text,
  secondaryFundType: integer,
  yearChange: real,
  sevenDayAnnualYield: real,
  fundStatus: text,
});
export type FundTradeFlagsVO = RecordOf<typeof FundTradeFlagsVO>;

/** Whether a fund can be bought now, or subscribed to while it is issued. */
export function isBuyable({ subscribable, purchasable }: Partial<FundTradeFlagsVO>): boolean {
  return subscribable === true || purchasable === true;
}

/**
 * Whether the user can sell or convert the fund. Only the direct holding counts, because the app can't trade shares
 * that were bought from another company.
 */
export function isSellable(flags: Partial<FundTradeFlagsVO>, directHoldingAmount = 0): boolean {
  return (flags.redeemable === true || flags.convertible === true) && directHoldingAmount > 0;
}
