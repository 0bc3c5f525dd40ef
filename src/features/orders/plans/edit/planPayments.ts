import { type AipDetailVO, PAID_BY_CARD } from "@/api/trade/plans";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";

/** Nobody remits money for a plan, and a cash account that has to be upgraded can't pay. */
export function defaultPlanPayment(payments: UserPaymentVO[]): UserPaymentVO | undefined {
  return payments.find(
    ({ buyChannel, toUpgradeCashFund }) => buyChannel !== BuyChannel.remittance && !toUpgradeCashFund,
  );
}

/**
 * A plan keeps the card that it began with. The card's account for money is told among the ways to pay alone: nothing
 * when the card isn't offered any more, or has given way to another of its bank.
 */
export function paymentOf(plan: AipDetailVO, payments: UserPaymentVO[]): UserPaymentVO | undefined {
  const { bankSerial, bankCardNo, tradeAccountNo, tradeType = PAID_BY_CARD } = plan;
  const buyChannel = tradeType === PAID_BY_CARD ? BuyChannel.bankCard : BuyChannel.cashAccount;
  const ofCard = payments.filter(
    (payment) => payment.bankSerial === bankSerial && payment.tradeAccountNo === tradeAccountNo,
  );
  const channel = ofCard.find((payment) => payment.buyChannel === buyChannel) ?? ofCard[0];
  return channel && { ...channel, buyChannel, bankCardNo };
}
