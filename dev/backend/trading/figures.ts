import { lastPublishedDay } from "../calendar";
import type { Ledger } from "./ledger";
import { type Cents, type ShareUnits, sum } from "./money";
import type { Position } from "./Position";

/** The value and the profits of some positions together. */
export interface Figures {
  value: Cents;
  /** What was paid for the shares held now, less the dividends paid out on them. */
  cost: Cents;
  shares: ShareUnits;
  usableShares: ShareUnits;
  pendingMoney: Cents;
  /** The profit of the latest day with published net values. */
  latestProfit: Cents;
  /** The value before the day of `latestProfit`. */
  valueBefore: Cents;
  /** The profit on the shares held now. */
  holdingProfit: Cents;
  /** The profit on all shares that were ever held. */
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
