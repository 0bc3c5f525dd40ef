import type { Call } from "../endpoint";
import { agencies } from "../trade/books";
import { Ledger } from "../trade/ledger";
import { amountText, profitText } from "../trade/money";
import type { Position } from "../trade/Position";
import { booksOf } from "../trade/trader";
import { clientOf } from "../user/clients";
import { lastPublishedDay } from "./calendar";
import type { Fund } from "./funds";

/** What the user who asks holds of a fund. */
export function ownHolding(call: Call, { code }: Fund) {
  const ledger = ledgerOf(call);
  const held = ledger?.allPositions().filter((position) => position.code === code && position.shares > 0) ?? [];
  if (!ledger || held.length === 0) return undefined;
  const direct = held.filter(({ account }) => !(account in agencies));
  return {
    amount: amountText(sumOf(held, (position) => ledger.value(position))),
    dayProfit: profitText(sumOf(held, latestProfit)),
    totalProfit: profitText(sumOf(held, (position) => position.totalProfit(ledger.nav(code)))),
    hasCommissionBasis: direct.length < held.length,
    directHoldingAmount: sumOf(direct, (position) => ledger.value(position)) / 100,
    channelLabel: direct.length === held.length ? "直销" : "",
  };
}

/** What all of the user's funds are worth, and earned on the last day. */
export function ownQuote(call: Call) {
  const ledger = ledgerOf(call);
  const held = ledger?.allPositions() ?? [];
  if (!ledger || held.length === 0) return undefined;
  return {
    holdingAmount: amountText(sumOf(held, (position) => ledger.value(position))),
    profitDate: lastPublishedDay().slice(5),
    profitValue: profitText(sumOf(held, latestProfit)),
  };
}

/** Nothing for who isn't logged in or has no fund account. */
function ledgerOf(call: Call): Ledger | undefined {
  const { world } = call;
  const client = call.token ? clientOf(world, call.user) : undefined;
  return client && new Ledger(world.funds, booksOf(world, client));
}

function latestProfit({ days }: Position): number {
  const last = days.at(-1);
  return last?.day === lastPublishedDay() ? last.profit : 0;
}

function sumOf(positions: Position[], amountOf: (position: Position) => number): number {
  return positions.reduce((sum, position) => sum + amountOf(position), 0);
}
