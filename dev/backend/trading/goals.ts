import { type Plan, termsOf } from "../world/Books";
import { sum, toAmount, worthOf } from "./money";
import type { Position } from "./Position";
import { isBoughtBy } from "./planDates";
import type { Trader } from "./trader";

/** Returns the value and the cost of the shares that a plan has bought and that are still in these positions. */
export function savedBy(plan: Plan, positions: Position[], nav: number) {
  const lots = positions
    .filter(({ code }) => code === plan.code)
    .flatMap((position) => position.lots.filter((lot) => isBoughtBy(plan, lot)));
  return {
    value: worthOf(
      sum(lots, ({ shares }) => shares),
      nav,
    ),
    cost: sum(lots, ({ cost }) => cost),
  };
}

/** Describes the shares in these positions that savings goals have bought. `undefined` if there are none. */
export function goalHolding({ books, ledger }: Trader, positions: Position[]) {
  const saved = Object.values(books.plans).flatMap((plan) => {
    const { value } = plan.goal ? savedBy(plan, positions, ledger.nav(plan.code)) : { value: 0 };
    return value > 0 ? [{ plan, value }] : [];
  });
  const [first] = saved;
  if (!first) return undefined;
  return {
    smartHoldingAmount: toAmount(sum(saved, ({ value }) => value)),
    containMultiHolding: saved.length > 1,
    protocolNo: first.plan.protocolNo,
    isRunning: saved.some(({ plan }) => termsOf(plan).state !== "ended"),
  };
}
