/*
 * Lists the user's savings plans that have a goal, with what each has saved so far, valued at the
 * fund's current net value in the ledger.
 */
import { now } from "../../calendar";
import type { Endpoints } from "../../endpoint";
import { savedBy } from "../../trading/goals";
import { toAmount } from "../../trading/money";
import { nextDebitDay } from "../../trading/planDates";
import { traderOf } from "../../trading/trader";
import { termsOf } from "../../world/Books";
import { planView } from "../trade/planViews";

export function registerGoals({ get }: Endpoints): void {
  /** Returns the plans that save for a goal. "/aip/aipDetailRecords" has their debits, as for any plan. */
  get("/site/goals", (call) => {
    const trader = traderOf(call);
    const { books, ledger } = trader;
    return Object.values(books.plans).flatMap((plan) => {
      if (!plan.goal) return [];
      const { value, cost } = savedBy(plan, ledger.allPositions(), ledger.nav(plan.code));
      // The order matters: the status for a held plan must follow `planView` to replace its
      // status. For other plans the spread adds nothing.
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
