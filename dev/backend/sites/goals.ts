import type { Endpoints } from "../endpoint";
import { termsOf } from "../trade/books";
import { savedBy } from "../trade/goals";
import { toAmount } from "../trade/money";
import { nextDebitDay } from "../trade/planDates";
import { planView } from "../trade/planViews";
import { now } from "../trade/time";
import { traderOf } from "../trade/trader";

export function registerGoals({ get }: Endpoints): void {
  /** The user's goal plans. Their debits are those of any plan: "/aip/aipDetailRecords". */
  get("/site/goals", (call) => {
    const trader = traderOf(call);
    const { books, ledger } = trader;
    return Object.values(books.plans).flatMap((plan) => {
      if (!plan.goal) return [];
      const { value, cost } = savedBy(plan, ledger.allPositions(), ledger.nav(plan.code));
      return {
        ...planView(trader, plan),
        ...(termsOf(plan).state === "held" && { status: "暂停扣款" }),
        goal: plan.goal,
        value: toAmount(value),
        profit: toAmount(value - cost),
        nextDebitDay: nextDebitDay(plan, now()),
      };
    });
  });
}
