import { lastPublishedDay } from "../calendar";
import type { Ledger } from "./ledger";
import { type Cents, type ShareUnits, sum } from "./money";
import type { Position } from "./Position";

/** What some positions are worth together, and what they have earned. */
export interface Figures {
  value: Cents;
  /** What was paid for the shares held now. */
  cost: Cents;
  shares: ShareUnits;
  usableShares: ShareUnits;
  pendingMoney: Cents;
  /** On the latest published day, and the value of the day before. */
  latestProfit: Cents;
  valueBefore: Cents;
  /** On the shares held now. */
  holdingProfit: Cents;
  /** On all that were ever held. */
  totalProfit: Cents;
}

export function figuresOf(ledger: Ledger, positions: Position[]): Figures {
  const day = lastPublishedDay();
  const value = sum(positions, (position) => ledger.value(position));
  const cost = sum(positions, (position) => position.cost);
  const latest = positions.map(({ days }) => (days.at(-1)?.day === day ? days.slice(-2) : []));
  return {
    value,
    cost,
    shares: sum(positions, (position) => position.shares),
    usableShares: sum(positions, (position) => ledger.usableShares(position)),
    pendingMoney: sum(positions, (position) => ledger.pendingMoney(position)),
    latestProfit: sum(latest, (days) => days.at(-1)?.profit ?? 0),
    valueBefore: sum(latest, ([before, last]) => (last && before ? before.value : 0)),
    holdingProfit: value - cost,
    totalProfit: sum(positions, (position) => position.totalProfit(ledger.nav(position.code))),
  };
}
