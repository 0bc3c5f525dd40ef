import type { BigSource } from "big.js";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { Big } from "@/core/decimal";
import { doubleText } from "@/core/text";
import { formatTenThousands } from "@/ui_kit/format/numbers";

/** A way to pay as a later list has it: its limits and its balance may have changed. */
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

/** A holding is known by it, too: several cards may share a trade account. */
export function payChannelKey({ buyChannel, tradeAccountNo, bankSerial, bankCardNo }: Partial<UserPaymentVO>): string {
  return [buyChannel, tradeAccountNo, bankSerial, bankCardNo].join(" ");
}

/** What the user has chosen: which card stands for the cash account changes by itself. */
export function payerKey(payment: UserPaymentVO): string {
  return payment.buyChannel === BuyChannel.cashAccount ? "cashAccount" : payChannelKey(payment);
}

/** "江海银行(1234)"; a card that the back-end doesn't name ends with "0000". */
export function payChannelName({ bankName = "", bankCardNo = "0000" }: UserPaymentVO): string {
  return `${bankName}(${bankCardNo.slice(-4)})`;
}

/** The name of the channel that was chosen: the cash account has one of its own. */
export function payChannelTitle(payment: UserPaymentVO): string {
  return (payment.buyChannel === BuyChannel.cashAccount && payment.alias) || payChannelName(payment);
}

/** What stands under the name of the channel that was chosen. */
export function payChannelNote({ buyChannel, availableBalance = 0, ...limits }: UserPaymentVO): string {
  if (buyChannel === BuyChannel.bankCard) return cardLimits(limits);
  return buyChannel === BuyChannel.cashAccount ? `可用余额:${doubleText(availableBalance)}(元)` : "无限额";
}

export function cardLimits({ perTrade, perDay }: Pick<UserPaymentVO, "perTrade" | "perDay">): string {
  const limit = (yuan = 0) => (yuan > 0 ? `${formatTenThousands(yuan)}万(元)` : "无限额");
  return `单笔限额：${limit(perTrade)}，单日限额：${limit(perDay)}`;
}

/** "一键购" pays by way of the cash account, without a fee. Only a bank card can do that. */
export function canBuyByOneClick(payment: UserPaymentVO | undefined): boolean {
  return payment?.buyChannel === BuyChannel.bankCard;
}

/** Whether the bank lets this card pay so much at once. */
export function isAboveCardLimit({ buyChannel, perTrade = 0 }: UserPaymentVO, amount: BigSource): boolean {
  return buyChannel === BuyChannel.bankCard && perTrade > 0 && Big(amount).gt(perTrade);
}

export function isAboveCashBalance({ buyChannel, availableBalance = 0 }: UserPaymentVO, amount: BigSource): boolean {
  return buyChannel === BuyChannel.cashAccount && Big(amount).gt(availableBalance);
}

/** Why a channel can't pay so much; "" where its own limits say it already, and nothing when it can. */
export function obstacleToPaying(
  payment: UserPaymentVO,
  amount: BigSource,
  checksCashBalance: boolean,
): string | undefined {
  if (isAboveCardLimit(payment, amount)) return "";
  if (!checksCashBalance || !isAboveCashBalance(payment, amount)) return undefined;
  return `余额不足，可用余额${doubleText(payment.availableBalance ?? 0)}元`;
}
