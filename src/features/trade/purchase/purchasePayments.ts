import type { BigSource } from "big.js";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { isAboveCardLimit } from "../pay_channels/payChannels";

/** Returns the payment method used last, or else the first. Leaves out a cash account that must be upgraded. */
export function defaultPayment(payments: UserPaymentVO[]): UserPaymentVO | undefined {
  const usable = payments.filter(({ toUpgradeCashFund }) => !toUpgradeCashFund);
  return usable.find(({ recentUsed }) => recentUsed) ?? usable[0];
}

/** Returns `chosen`, or a remittance from the same card if the amount is above the card's limit. */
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
