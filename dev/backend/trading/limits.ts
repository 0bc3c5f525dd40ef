import { isMoneyFund } from "../funds/funds";
import type { Fund } from "../world/Fund";

/** The smallest purchase of each fund, in yuan. */
export const LEAST_PURCHASE = 10;

/** The smallest purchase that the cash account pays for. */
export const LEAST_FROM_CASH_ACCOUNT = 1;

/** In yuan; 0 is without a limit. Foreign currency is scarce. */
export function purchaseLimits({ kind }: Fund): { perTrade: number; perDay: number } {
  return kind.startsWith("overseas") ? { perTrade: 10_000, perDay: 20_000 } : { perTrade: 0, perDay: 0 };
}

/** The smallest sale, and the smallest rest that may remain, in shares. */
export function leastShares(fund: Fund): number {
  return isMoneyFund(fund) ? 0 : 10;
}

/** What both cash-account funds together pay out at once in a day. */
export const QUICK_REDEMPTION_A_DAY = 10_000;
