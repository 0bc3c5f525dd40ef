import type { BigSource } from "big.js";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { isAboveCardLimit } from "../pay_channels/payChannels";

/** The one that paid last, else the first. A cash account that has to be upgraded can't pay. */
export function defaultPayment(payments: UserPaymentVO[]): UserPaymentVO | undefined {
  const usable = payments.filter(({ toUpgradeCashFund }) => !toUpgradeCashFund);
  return usable.find(({ recentUsed }) => recentUsed) ?? usable[0];
}

/** A remittance from the same card takes over where the card may not pay so much at once. */
export function paymentFor(
  amount: BigSource,
  chosen: UserPaymentVO | undefined,
  payments: UserPaymentVO[],
): UserPaymentVO | undefined {
  if (!chosen || !isAboveCardLimit(chosen, amount)) return chosen;
  const isSameCard = ({ buyChannel, bankCardNo }: UserPaymentVO) =>
    buyChannel === BuyChannel.remittance && bankCardNo === chosen.bankCardNo;
  return payments.find(isSameCard) ?? chosen;
}
