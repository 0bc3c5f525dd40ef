import { type Day, daysBetween } from "../calendar";
import { isMoneyFund } from "../funds/funds";
import { kinds } from "../funds/kinds";
import type { Payment } from "../world/Books";
import type { Fund } from "../world/Fund";
import { type Cents, toUnits } from "./money";

/** The fee for purchases of at least `from` yuan. */
export interface PurchaseStep {
  from: number;
  /** The regular fee, as a fraction of the amount without the fee. `discountedRate` is the fee in this app. */
  rate: number;
  discountedRate: number;
  /** In yuan. Replaces both rates if it is set. */
  fixedFee?: number;
}

interface RedemptionStep {
  /** The least number of days for which the shares were held. */
  from: number;
  rate: number;
}

export function purchaseSteps(fund: Fund): PurchaseStep[] {
  const { purchaseRate, discountedRate } = kinds[fund.kind];
  if (purchaseRate === 0 || fund.shareClass === "C") return [{ from: 0, rate: 0, discountedRate: 0 }];
  return [
    { from: 0, rate: purchaseRate / 100, discountedRate: discountedRate / 100 },
    { from: 5_000_000, rate: 0, discountedRate: 0, fixedFee: 1000 },
  ];
}

export function redemptionSteps(fund: Fund): RedemptionStep[] {
  if (isMoneyFund(fund) || fund.rolling) return [{ from: 0, rate: 0 }];
  const steps = [
    { from: 0, rate: 0.015 },
    { from: 7, rate: 0.005 },
  ];
  const isFreeSoon = fund.shareClass === "C" || kinds[fund.kind].fundType === 2;
  if (isFreeSoon) return [...steps, { from: 30, rate: 0 }];
  return [...steps, { from: 365, rate: 0.0025 }, { from: 730, rate: 0 }];
}

export function stepAt<T extends { from: number }>(steps: T[], value: number): T {
  return steps.findLast((step) => step.from <= value) as T;
}

/** Returns the rate for `feeOf`, for a purchase of `amount` yuan. Payments from the cash account have no fee. */
export function ownRate(fund: Fund, payment: Payment, amount = 0): number {
  const { discountedRate, fixedFee } = stepAt(purchaseSteps(fund), amount);
  return payment === "cashAccount" ? 0 : (fixedFee ?? discountedRate);
}

/** Returns the fee that `amount` includes. `rate` is a fraction of the rest or, if above 1, a fixed fee in yuan. */
export function feeOf(amount: Cents, rate: number): Cents {
  return rate > 1 ? toUnits(rate) : amount - Math.round(amount / (1 + rate));
}

export function redemptionFee(fund: Fund, value: Cents, since: Day, day: Day): Cents {
  return Math.round(value * stepAt(redemptionSteps(fund), daysBetween(since, day)).rate);
}
