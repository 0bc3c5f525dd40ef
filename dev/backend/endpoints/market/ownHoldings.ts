import { lastPublishedDay } from "../../calendar";
import type { Call } from "../../endpoint";
import { figuresOf } from "../../trading/figures";
import { amountText, profitText, toAmount } from "../../trading/money";
import { traderIfAny } from "../../trading/trader";
import { agencies } from "../../world/Books";
import type { Fund } from "../../world/Fund";

/** Returns the user's holding of a fund. `undefined` for a guest, or if the user doesn't hold the fund. */
export function ownHolding(call: Call, { code }: Fund) {
  const ledger = traderIfAny(call)?.ledger;
  const held = ledger?.allPositions().filter((position) => position.code === code) ?? [];
  if (!ledger || !held.some(({ shares }) => shares > 0)) return undefined;
  const direct = held.filter(({ account }) => !(account in agencies));
  const isDirectOnly = held.every((position) => position.shares === 0 || direct.includes(position));
  const { value, latestProfit, holdingProfit } = figuresOf(ledger, held);
  return {
    amount: amountText(value),
    dayProfit: profitText(latestProfit),
    // The app shows `totalProfit` as 持有收益. It must equal the 持仓收益 on the page of the holding.
    totalProfit: profitText(holdingProfit),
    hasCommissionBasis: !isDirectOnly,
    directHoldingAmount: toAmount(figuresOf(ledger, direct).value),
    channelLabel: isDirectOnly ? "直销" : "",
  };
}

/** Returns the value and the latest daily profit of all the user's funds. `undefined` if they have never bought one. */
export function ownQuote(call: Call) {
  const ledger = traderIfAny(call)?.ledger;
  const held = ledger?.allPositions() ?? [];
  if (!ledger || held.length === 0) return undefined;
  const { value, latestProfit } = figuresOf(ledger, held);
  return {
    holdingAmount: amountText(value),
    profitDate: lastPublishedDay().slice(5),
    profitValue: profitText(latestProfit),
  };
}
