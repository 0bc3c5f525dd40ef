import type { BigSource } from "big.js";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { Big } from "@/core/decimal";
import { doubleText } from "@/core/text";
import { formatTenThousands } from "@/ui_kit/format/numbers";

/** Finds a payment method in a newer list, where its limits and balance may be different. */
export function findPayChannel(
  former: UserPaymentVO | undefined,
  payments: UserPaymentVO[],
): UserPaymentVO | undefined {
  if (!former) return undefined;
  const usable = payments.filter(({ toUpgradeCashFund }) => !toUpgradeCashFund);
  const same = (nameOf: (payment: UserPaymentVO) => string) =>
    usable.find((payment) => nameOf(payment) === nameOf(former));
  return same(payChannelKey) ?? same(payerKey);
}

/** Identifies a payment method or a holding. The trade account isn't enough, because several cards may share one. */
export function payChannelKey({ buyChannel, tradeAccountNo, bankSerial, bankCardNo }: Partial<UserPaymentVO>): string {
  return [buyChannel, tradeAccountNo, bankSerial, bankCardNo].join(" ");
}

/**
 * Like `payChannelKey`, but always the same for the cash account, because the back-end may return the account with
 * another card after a reload.
 */
export function payerKey(payment: UserPaymentVO): string {
  return payment.buyChannel === BuyChannel.cashAccount ? "cashAccount" : payChannelKey(payment);
}

/** Returns a name such as "江海银行(1234)". A card without a number gets "0000". */
export function payChannelName({ bankName = "", bankCardNo = "0000" }: UserPaymentVO): string {
  return `${bankName}(${bankCardNo.slice(-4)})`;
}

/** Like `payChannelName`, but the cash account has a name of its own. */
export function payChannelTitle(payment: UserPaymentVO): string {
  return (payment.buyChannel === BuyChannel.cashAccount && payment.alias) || payChannelName(payment);
}

/** Returns the text below the name of a payment method. */
export function payChannelNote({ buyChannel, availableBalance = 0, ...limits }: UserPaymentVO): string {
  if (buyChannel === BuyChannel.bankCard) return cardLimits(limits);
  return buyChannel === BuyChannel.cashAccount ? `可用余额:${doubleText(availableBalance)}(元)` : "无限额";
}

export function cardLimits({ perTrade, perDay }: Pick<UserPaymentVO, "perTrade" | "perDay">): string {
  const limit = (yuan = 0) => (yuan > 0 ? `${formatTenThousands(yuan)}万(元)` : "无限额");
  return `单笔限额：${limit(perTrade)}，单日限额：${limit(perDay)}`;
}

/** Whether a one-click purchase (一键购) is possible. It pays from a bank card through the cash account, without a fee. */
export function canBuyByOneClick(payment: UserPaymentVO | undefined): boolean {
  return payment?.buyChannel === BuyChannel.bankCard;
}

/** Whether the amount is above the bank's limit for one payment by card. False for other payment methods. */
export function isAboveCardLimit({ buyChannel, perTrade = 0 }: UserPaymentVO, amount: BigSource): boolean {
  return buyChannel === BuyChannel.bankCard && perTrade > 0 && Big(amount).gt(perTrade);
}

export function isAboveCashBalance({ buyChannel, availableBalance = 0 }: UserPaymentVO, amount: BigSource): boolean {
  return buyChannel === BuyChannel.cashAccount && Big(amount).gt(availableBalance);
}

/**
 * Returns why a payment method can't pay the amount. "" if the amount is above the card's limit, because the limits are
 * shown anyway. `undefined` if the payment method can pay.
 */
export function obstacleToPaying(
  payment: UserPaymentVO,
  amount: BigSource,
  checksCashBalance: boolean,
): string | undefined {
  if (isAboveCardLimit(payment, amount)) return "";
  if (!checksCashBalance || !isAboveCashBalance(payment, amount)) return undefined;
  return `余额不足，可用余额${doubleText(payment.availableBalance ?? 0)}元`;
}
