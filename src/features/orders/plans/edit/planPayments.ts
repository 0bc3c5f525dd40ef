import { type AipDetailVO, PAID_BY_CARD } from "@/api/trade/plans";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";

/** Returns the first method that can pay for a plan. Remittance can't, nor a cash account that must be upgraded. */
export function defaultPlanPayment(payments: UserPaymentVO[]): UserPaymentVO | undefined {
  return payments.find(
    ({ buyChannel, toUpgradeCashFund }) => buyChannel !== BuyChannel.remittance && !toUpgradeCashFund,
  );
}

/**
 * Returns the payment method of an existing plan, which never changes. The card's numbers come from the plan. The rest,
 * such as `moneyAccount`, comes from the method in `payments` for this card, or for another card of the same bank.
 * `undefined` if there is none.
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
