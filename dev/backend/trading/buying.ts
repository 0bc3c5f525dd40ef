import { pensionFundCode } from "../../../src/core/config/specialFunds";
import { dayOf, now, timeAt, today } from "../calendar";
import { currentTime } from "../clock";
import { Refusal } from "../endpoint";
import { tradeFlags } from "../funds/funds";
import type { Payment, Purchase } from "../world/Books";
import type { Fund } from "../world/Fund";
import { refusedAmounts } from "./authorise";
import { bankOf } from "./banks";
import { feeOf, ownRate, purchaseSteps, stepAt } from "./fees";
import type { Ledger } from "./ledger";
import { LEAST_FROM_CASH_ACCOUNT, LEAST_PURCHASE, purchaseLimits } from "./limits";
import { amountText, sum, toAmount, toUnits } from "./money";
import { cardOf } from "./payments";
import { enter, type Trader } from "./trader";

/** In milliseconds. How long a remittance takes to arrive after the order. */
const REMITTANCE_MS = 600_000;

/** A purchase that the user requests. */
interface Wish {
  fund: Fund;
  amount: number;
  payment: Payment;
  /** Whether the purchase is paid from a bank card through the cash account, which saves the fee. */
  oneClickBuy: boolean;
}

/** Returns the regular fee (`full`) and the fee that this user pays (`own`), in the form that `feeOf` needs. */
function feeRates({ fund, amount, payment, oneClickBuy }: Wish): { full: number; own: number } {
  const { rate, fixedFee } = stepAt(purchaseSteps(fund), amount);
  return { full: fixedFee ?? rate, own: ownRate(fund, oneClickBuy ? "cashAccount" : payment, amount) };
}

/** Returns the fee as the app shows it, and the part of the fee that reward points can pay. */
export function estimateFee(wish: Wish, points: number) {
  const { full, own } = feeRates(wish);
  const money = toUnits(wish.amount);
  const fee = feeOf(money, own);
  const deducted = Math.min(toUnits(points), fee);
  const isFixed = own > 1;
  return {
    "2fa": false,
    afterDiscountRate: isFixed ? 0 : own,
    beforeDiscountRate: isFixed ? 0 : full,
    discountRate: full > 0 ? Number((own / full).toFixed(4)) : 1,
    discountedFare: toAmount(feeOf(money, full) - fee),
    fare: toAmount(fee - deducted),
    fareRate: isFixed ? 0 : own,
    wuzoAvailableBalance: points,
    wuzoDeductAmount: toAmount(deducted),
    feePolicy: isFixed ? "2" : "1",
  };
}

export function refuseClosed(fund: Fund): void {
  if (fund.code === pensionFundCode) throw new Refusal("A1309", "该基金产品仅支持通过个人养老金资金账户买入");
  const { purchasable, subscribable } = tradeFlags(fund);
  if (!purchasable && !subscribable) throw new Refusal("A1301", "该基金目前暂停申购");
}

export function refuseAmount({ ledger }: Trader, { fund, amount, payment }: Omit<Wish, "oneClickBuy">): void {
  const { perTrade, perDay } = purchaseLimits(fund);
  const least = payment === "cashAccount" ? LEAST_FROM_CASH_ACCOUNT : LEAST_PURCHASE;
  if (!(amount >= least)) throw new Refusal("A1303", `最低买入${least.toFixed(2)}元`);
  const trouble = refusedAmounts[amount];
  if (trouble) throw trouble;
  if (perTrade > 0 && amount > perTrade) throw new Refusal("A1304", `该基金单笔最多买入${yuan(perTrade)}`);
  const boughtToday = paidToday(ledger, ({ code }) => code === fund.code);
  if (perDay > 0 && boughtToday + amount > perDay) throw new Refusal("A1305", `该基金单日最多买入${yuan(perDay)}`);
}

/** Rejects an amount above the bank's limits for one payment or for one day. */
export function refuseCardAmount(trader: Trader, account: string, amount: number): void {
  const { perTrade, perDay, bankName } = bankOf(cardOf(trader, account));
  if (perTrade > 0 && amount > perTrade) throw new Refusal("A1306", `${bankName}单笔最多支付${yuan(perTrade)}`);
  const paid = paidToday(trader.ledger, (order) => order.payment === "card" && order.account === account);
  if (perDay > 0 && paid + amount > perDay) throw new Refusal("A1307", `${bankName}单日最多支付${yuan(perDay)}`);
}

/** Returns the sum in yuan of today's purchases that `counts` selects. */
function paidToday({ entries }: Ledger, counts: (order: Purchase) => boolean): number {
  return sum(entries, ({ order, state }) => {
    const isOfToday = state !== "cancelled" && dayOf(order.at) === today();
    return isOfToday && order.kind === "purchase" && counts(order) ? order.amount : 0;
  });
}

function yuan(amount: number): string {
  return `${amountText(toUnits(amount))}元`;
}

/** Creates the order of a purchase that has passed all checks. */
export function buy({ books }: Trader, wish: Wish, more: Pick<Purchase, "account" | "serialNumber" | "pointsUsed">) {
  const { fund, amount, payment } = wish;
  return enter<Omit<Purchase, "orderNo">>(books, {
    kind: "purchase",
    at: now(),
    code: fund.code,
    amount,
    payment,
    feeRate: feeRates(wish).own,
    ...(payment === "remittance" && { paidAt: timeAt(currentTime() + REMITTANCE_MS) }),
    ...more,
  });
}
