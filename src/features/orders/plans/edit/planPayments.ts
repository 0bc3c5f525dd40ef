import { type AipDetailVO, PAID_BY_CARD } from "@/api/trade/plans";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";

/** Returns the first payment method for a plan. Leaves out remittances, and a cash account that must be upgraded. */
export function defaultPlanPayment(payments: UserPaymentVO[]): UserPaymentVO | undefined {
  return payments.find(
    ({ buyChannel, toUpgradeCashFund }) => buyChannel !== BuyChannel.remittance && !toUpgradeCashFund,
  );
}

/**
 * Returns how an existing plan is paid, which the user can't change. The card's numbers come from the plan. The other
 * fields, such as `moneyAccount`, come from the entry in `payments` for the same card, or else for another card of the
 * same bank. `undefined` if `payments` has no such entry.
 */
export function paymentOf(plan: AipDetailVO, payments: UserPaymentVO[]): UserPaymentVO | undefined {
  const { bankSerial, bankCardNo, tradeAccountNo, tradeType = PAID_BY_CARD } = plan;
  const buyChannel = tradeType === PAID_BY_CARD ? BuyChannel.bankCard : BuyChannel.cashAccount;
  const ofBank = payments.filter((payment) => payment.bankSerial === bankSerial);
  const ofCard = ofBank.filter((payment) => payment.tradeAccountNo === tradeAccountNo);
  const nearest = ofCard.length > 0 ? ofCard : ofBank;
  const channel = nearest.find((payment) => payment.buyChannel === buyChannel) ?? nearest[0];
  return channel && { ...channel, buyChannel, bankCardNo, tradeAccountNo };
}
