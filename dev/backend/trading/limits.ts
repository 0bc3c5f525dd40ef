import { isMoneyFund } from "../funds/funds";
import type { Fund } from "../world/Fund";

/** In yuan. The smallest purchase that is paid by card or remittance. */
export const LEAST_PURCHASE = 10;

/** In yuan. The smallest purchase that is paid from the cash account. */
export const LEAST_FROM_CASH_ACCOUNT = 1;

/** Returns limits in yuan. 0 means no limit. Only overseas funds have limits, because foreign currency is scarce. */
export function purchaseLimits({ kind }: Fund): { perTrade: number; perDay: number } {
  return kind.startsWith("overseas") ? { perTrade: 10_000, perDay: 20_000 } : { perTrade: 0, perDay: 0 };
}

/** Returns how many shares must at least be sold, and remain after a sale. Selling all shares is always allowed. */
export function leastShares(fund: Fund): number {
  return isMoneyFund(fund) ? 0 : 10;
}

/** In yuan. How much a user can get by quick withdrawals (快速取现) in a day. */
export const QUICK_REDEMPTION_A_DAY = 10_000;
