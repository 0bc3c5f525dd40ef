import type { BigSource } from "big.js";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { isAboveCardLimit } from "../pay_channels/payChannels";

/** Returns the method that paid last, or else the first one. A cash account that has to be upgraded can't pay. */
export function defaultPayment(payments: UserPaymentVO[]): UserPaymentVO | undefined {
  const usable = payments.filter(({ toUpgradeCashFund }) => !toUpgradeCashFund);
  return usable.find(({ recentUsed }) => recentUsed) ?? usable[0];
}

/** Returns the chosen method, or a remittance from the same card if the amount is above the card's limit. */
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
