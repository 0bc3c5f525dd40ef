import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { sum } from "@/core/decimal";
import { doubleText } from "@/core/text";
import { formatTenThousands } from "@/ui_kit/format/numbers";
import { payChannelName } from "../pay_channels/payChannels";
import type { FeeEstimator } from "../terms/FeeEstimator";

/** Returns the text on how much a payment method can pay. */
export function limitsOf({ buyChannel, perTrade, perDay, availableBalance = 0 }: UserPaymentVO): string {
  if (buyChannel === BuyChannel.cashAccount) return `可用余额：${doubleText(availableBalance)}元`;
  if (buyChannel !== BuyChannel.bankCard) return "";
  const limit = (yuan = 0) => (yuan > 0 ? `${formatTenThousands(yuan)}万` : "无限额");
  return `单笔限额${limit(perTrade)}，单日限额${limit(perDay)}`;
}

export function debitedFrom(payment: UserPaymentVO): string {
  return `${payment.buyChannel === BuyChannel.cashAccount ? "泉钱袋-" : ""}${payChannelName(payment)}`;
}

/** Returns the sum of the fees in yuan, or `undefined` until all of them are known. */
export function fareOf(fees: FeeEstimator[]): string | undefined {
  const fares = fees.map(({ estimate }) => estimate?.fare);
  return fares.includes(undefined) ? undefined : sum(fares as number[]).toFixed(2);
}

export function costOf(fees: FeeEstimator[]): string {
  return fareOf(fees) ?? (fees.some(({ isAsking }) => isAsking) ? "计算中..." : "--");
}
