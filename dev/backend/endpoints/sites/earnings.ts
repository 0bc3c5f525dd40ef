/*
 * Adds up the daily profits of the user's positions into a list of days, each split by fund. Sums
 * are kept in cents and turned into amounts for the reply.
 */
import { type Day, lastPublishedDay } from "../../calendar";
import type { Endpoints } from "../../endpoint";
import type { Ledger } from "../../trading/ledger";
import { type Cents, sum, toAmount, toUnits } from "../../trading/money";
import { traderOf } from "../../trading/trader";

export function registerEarnings({ get }: Endpoints): void {
  /** Returns the profits by day and fund, newest first, for a month ("2026-03") or a year ("2026"). */
  get("/site/earnings", (call) => {
    const { ledger } = traderOf(call);
    const { period = lastPublishedDay().slice(0, 7) } = call.params;
    const days = profitsByDay(ledger, period).map(([day, funds]) => ({
      day,
      profit: toAmount(sum([...funds.values()], (profit) => profit)),
      funds: [...funds].map(([code, profit]) => ({ code, name: ledger.fund(code).name, profit: toAmount(profit) })),
    }));
    return { period, profit: toAmount(sum(days, ({ profit }) => toUnits(profit))), days };
  });
}

function profitsByDay(ledger: Ledger, period: string): [Day, Map<string, Cents>][] {
  const days = new Map<Day, Map<string, Cents>>();
  for (const position of ledger.allPositions()) {
    for (const { day, profit } of position.days) {
      // A prefix test serves both kinds of period: "2026-03-18" starts with "2026-03" as well as
      // with "2026".
      if (!day.startsWith(period)) continue;
      const funds = days.get(day) ?? new Map<string, Cents>();
      // One fund can be held in several positions, so their profits are added: 120 and 30 cents on
      // a day make 150.
      funds.set(position.code, (funds.get(position.code) ?? 0) + profit);
      days.set(day, funds);
    }
  }
  return [...days].sort(([one], [two]) => (one < two ? 1 : -1));
}
