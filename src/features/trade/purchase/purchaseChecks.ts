import { BuyChannel, type PurchaseApplyVO, type UserPaymentVO } from "@/api/trade/purchase";
import type { Big } from "@/core/decimal";
import { doubleText } from "@/core/text";
import { formatTenThousands } from "@/ui_kit/format/numbers";
import { isAboveCardLimit, isAboveCashBalance } from "../pay_channels/payChannels";

/**
 * What is wrong with an amount: a message for the user, "topUp" if the balance of the cash account is too low, or
 * "remittance" if the amount is above the card's limit, so that the user should pay by remittance.
 */
export type Obstacle = { message: string } | "topUp" | "remittance";

export function obstacleToAmount(
  amount: Big,
  { minPerBuyAmount = 0, maxPerBuyAmount = 0 }: PurchaseApplyVO,
  payment: UserPaymentVO | undefined,
): Obstacle | undefined {
  const { buyChannel, perTrade, minPerBuyAmount: leastOfCash = 0 } = payment ?? {};
  if (payment && buyChannel === BuyChannel.cashAccount) {
    if (isAboveCashBalance(payment, amount)) return "topUp";
    if (amount.lt(leastOfCash)) return { message: `使用泉钱袋,最少买入${doubleText(leastOfCash)}元` };
    if (perTrade === 0) return { message: "单张银行卡关联的泉钱袋金额不足，请选择其他支付方式!" };
    if (perTrade !== undefined && amount.gt(perTrade))
      return { message: `使用泉钱袋,最大可买入${doubleText(perTrade)}元` };
  } else if (amount.lt(minPerBuyAmount)) return { message: `最低买入${doubleText(minPerBuyAmount)}元` };
  if (maxPerBuyAmount > 0 && amount.gt(maxPerBuyAmount)) {
    return { message: `买入金额超出单笔最高申购限额${formatTenThousands(maxPerBuyAmount, { twoDecimals: true })}万元` };
  }
  if (payment && isAboveCardLimit(payment, amount)) return "remittance";
  if (buyChannel === BuyChannel.remittance && amount.lt(perTrade ?? 0)) {
    return { message: "当前金额在银行卡单笔限额内，请选择非汇款支付方式" };
  }
  return undefined;
}

/** The back-end sends this amount if there is no limit. In the terms of a fund, 0 means the same. */
const UNLIMITED = 99_999_999_999;

/** Returns the text on the smallest and largest amounts for which the fund can be bought. */
export function limitsText(terms: PurchaseApplyVO, payment: UserPaymentVO | undefined): string {
  const isLimited = (value = 0) => value > 0 && value < UNLIMITED;
  const yuan = (value = 0) => `${doubleText(value)}元`;
  if (payment?.buyChannel === BuyChannel.cashAccount) {
    const { perTrade = 0, minPerBuyAmount } = payment;
    const most = isLimited(perTrade) ? `:${yuan(perTrade)}` : "不限";
    return `使用泉钱袋,最少买入金额:${yuan(minPerBuyAmount)}${perTrade === 0 ? "" : `,单笔最大买入金额${most}`}`;
  }
  const { minPerBuyAmount, maxPerBuyAmount, maxPerDayBuyAmount } = terms;
  const least = isLimited(minPerBuyAmount) ? `金额:${yuan(minPerBuyAmount)}` : "无限额";
  const most = (limit?: number) => (isLimited(limit) ? `:${yuan(limit)}` : "不限");
  return `单笔最少买入${least},单笔最大买入金额${most(maxPerBuyAmount)},单日最大买入金额${most(maxPerDayBuyAmount)}`;
}

/** Returns the name of the fee, which depends on whether the user subscribes to a new fund ("20"). */
export function feeName({ businessFlag }: PurchaseApplyVO): string {
  if (!businessFlag) return "手续费";
  return businessFlag === "20" ? "认购费" : "申购费";
}
