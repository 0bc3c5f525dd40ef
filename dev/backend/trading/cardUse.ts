import { termsOf } from "../world/Books";
import { orderViews } from "./orderViews";
import type { Trader } from "./trader";

/** Whether the account behind a card still has shares, an order that isn't through, or a plan. */
export function isInUse(trader: Trader, account: string): boolean {
  const { ledger, books } = trader;
  return (
    ledger.allPositions().some((position) => position.account === account && position.shares > 0) ||
    orderViews(trader).some((order) => order.account === account && order.steps.some(({ isReached }) => !isReached)) ||
    Object.values(books.plans).some((plan) => plan.account === account && termsOf(plan).state !== "ended")
  );
}
