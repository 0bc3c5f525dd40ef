/*
 * Sums up what the logged-in user holds, in one fund or in total. Both exported functions get a
 * new ledger from `ledgerOf`, take positions from it, let `figuresOf` compute the amounts and
 * format the results. Without a ledger or holdings they return undefined.
 */
import type { Call } from "../endpoint";
import { agencies } from "../trade/books";
import { figuresOf } from "../trade/figures";
import { Ledger } from "../trade/ledger";
import { amountText, profitText, toAmount } from "../trade/money";
import { booksOf } from "../trade/trader";
import { clientOf } from "../user/clients";
import { lastPublishedDay } from "./calendar";
import type { Fund } from "./funds";

/** What the user who asks holds of a fund. */
export function ownHolding(call: Call, { code }: Fund) {
  const ledger = ledgerOf(call);
  const held = ledger?.allPositions().filter((position) => position.code === code) ?? [];
  // Positions with no shares left don't count as a holding by themselves. If another position in
  // the fund still has shares, they stay in `held` and go into the figures.
  if (!ledger || !held.some(({ shares }) => shares > 0)) return undefined;
  const direct = held.filter(({ account }) => !(account in agencies));
  // Empty positions are ignored, so a user who sold out at an agency but holds shares directly
  // counts as direct only. `includes` compares objects, which works because `direct` filters
  // `held` without copying.
  const isDirectOnly = held.every((position) => position.shares === 0 || direct.includes(position));
  const { value, latestProfit, totalProfit } = figuresOf(ledger, held);
  return {
    amount: amountText(value),
    dayProfit: profitText(latestProfit),
    totalProfit: profitText(totalProfit),
    hasCommissionBasis: !isDirectOnly,
    directHoldingAmount: toAmount(figuresOf(ledger, direct).value),
    channelLabel: isDirectOnly ? "直销" : "",
  };
}

/** What all of the user's funds are worth, and earned on the last day. */
export function ownQuote(call: Call) {
  const ledger = ledgerOf(call);
  const held = ledger?.allPositions() ?? [];
  if (!ledger || held.length === 0) return undefined;
  const { value, latestProfit } = figuresOf(ledger, held);
  return {
    holdingAmount: amountText(value),
    profitDate: lastPublishedDay().slice(5),
    profitValue: profitText(latestProfit),
  };
}

/** Nothing for who isn't logged in or has no fund account. */
function ledgerOf(call: Call): Ledger | undefined {
  const { world } = call;
  const client = call.token ? clientOf(world, call.user) : undefined;
  return client && new Ledger(world.funds, booksOf(world, client));
}
