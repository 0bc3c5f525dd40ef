import { type AipDetailVO, PAID_BY_CARD } from "@/api/trade/plans";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";

/** Nobody remits money for a plan, and a cash account that has to be upgraded can't pay. */
export function defaultPlanPayment(payments: UserPaymentVO[]): UserPaymentVO | undefined {
  return payments.find(
    ({ buyChannel, toUpgradeCashFund }) => buyChannel !== BuyChannel.remittance && !toUpgradeCashFund,
  );
}

/**
 * A plan keeps the card that it began with, by its own numbers. Only the account for money is told among the ways to pay:
 * by another of the same bank where the card itself isn't offered, and by none where the bank isn't.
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
