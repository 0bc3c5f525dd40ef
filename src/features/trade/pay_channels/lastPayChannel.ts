import type { UserPaymentVO } from "@/api/trade/purchase";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";

const keyOfUser = () => `KEY_LAST_PAY_CHANNEL_${sessionStore.user?.uid ?? ""}`;
const nameOf = ({ bankSerial = "", capitalMode = "" }: UserPaymentVO) => `${bankSerial}:${capitalMode}`;

/** Remembers the payment method of an order, so that it is listed first the next time. */
export function rememberPayChannel(payment: UserPaymentVO): void {
  transferData.write(keyOfUser(), nameOf(payment));
}

export function lastPayChannelFirst(payments: UserPaymentVO[]): UserPaymentVO[] {
  const last = transferData.read(keyOfUser(), "");
  const wasLast = (payment: UserPaymentVO) => last !== "" && nameOf(payment) === last;
  return [...payments.filter(wasLast), ...payments.filter((payment) => !wasLast(payment))];
}
