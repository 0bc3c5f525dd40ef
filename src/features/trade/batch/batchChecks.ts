/*
 * Checks the amounts and the payment method of a batch purchase. `obstacleToAmount` words the hint
 * for a single amount, while `batchRules` builds the rules for the whole form; both compare with a
 * fund's limits through `isBelow` and `isAbove`, so they agree on them. The first item of a rule
 * is true when the rule is broken.
 */
import type { PurchaseTradeApplyVO } from "@/api/trade/batchPurchase";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { Big, sum } from "@/core/decimal";
import type { FormRule } from "@/ui_kit/forms/FormCheck";
import { isAboveCardLimit, isAboveCashBalance } from "../pay_channels/payChannels";

export const NO_PAYMENT = "没有找到支付方式，请先设置支付方式";

type Bounds = Pick<PurchaseTradeApplyVO, "code" | "minPerBuyAmount" | "maxPerBuyAmount">;

/** The part of a `FundEntry` that is checked. */
interface Entry {
  yuan: Big;
  terms: Bounds;
}

/**
 * A missing minimum counts as 0. The limit itself passes: with a minimum of 10, 10 is accepted and
 * 9.99 is not.
 */
const isBelow = (yuan: Big, { minPerBuyAmount = 0 }: Bounds) => yuan.lt(minPerBuyAmount);
/**
 * A maximum that is missing or 0 sets no limit.
 */
const isAbove = (yuan: Big, { maxPerBuyAmount = 0 }: Bounds) => maxPerBuyAmount > 0 && yuan.gt(maxPerBuyAmount);

export function isWithinBounds(yuan: Big, terms: Bounds): boolean {
  return !isBelow(yuan, terms) && !isAbove(yuan, terms);
}

/** Returns the text below an amount that says what is wrong with it. `undefined` if nothing is wrong. */
export function obstacleToAmount({ yuan, terms }: Entry, payment: UserPaymentVO | undefined): string | undefined {
  const money = (limit = 0) => `${Big(limit).toFixed(2)}元`;
  if (isBelow(yuan, terms)) return `最低买入${money(terms.minPerBuyAmount)}`;
  if (isAbove(yuan, terms)) return `买入金额超出单笔最高申购限额${money(terms.maxPerBuyAmount)}`;
  return payment && isAboveChannelLimit(payment, yuan) ? "买入金额超出银行单笔限额" : undefined;
}

function isAboveChannelLimit(payment: UserPaymentVO, yuan: Big): boolean {
  if (payment.buyChannel === BuyChannel.bankCard) return isAboveCardLimit(payment, yuan);
  return payment.perTrade !== undefined && yuan.gt(payment.perTrade);
}

/** Returns the rules for the amounts and the payment method. The row of an amount is named by its fund code. */
export function batchRules(entries: Entry[], payment: UserPaymentVO | undefined): FormRule<string>[] {
  const total = sum(entries.map(({ yuan }) => yuan));
  const amounts = entries.map(({ yuan, terms }): FormRule<string> => {
    // With a total of 0 every row is broken, even where the minimum is 0, so a form of zeros can't
    // pass.
    return [total.eq(0) || !isWithinBounds(yuan, terms), terms.code ?? "", "请输入正确的购买金额"];
  });
  if (!payment) return [...amounts, [true, "payment", NO_PAYMENT]];
  const cardLimits = entries.map(({ yuan, terms }): FormRule<string> => {
    return [isAboveCardLimit(payment, yuan), terms.code ?? "", "单笔购买金额超出银行卡单笔支付限额"];
  });
  // The card limit of the first fund stands before the limit for the day, those of the other funds
  // after it.
  return [
    ...amounts,
    [isAboveCashBalance(payment, total), "payment", "购买金额超出可用余额"],
    ...cardLimits.slice(0, 1),
    [isAboveDayLimit(payment, total), "payment", "购买总金额超出银行卡单日支付限额"],
    ...cardLimits.slice(1),
  ];
}

/**
 * The whole total counts here, not the single amounts. Without `perDay`, or with 0, nothing is too
 * much.
 */
function isAboveDayLimit({ buyChannel, perDay = 0 }: UserPaymentVO, total: Big): boolean {
  return buyChannel === BuyChannel.bankCard && perDay > 0 && total.gt(perDay);
}
