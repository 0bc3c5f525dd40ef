import { BuyChannel, type ConfirmPaymentVO, type PurchaseApplyVO, type UserPaymentVO } from "@/api/trade/purchase";
import { doubleText } from "@/core/text";
import { feeName } from "./purchaseChecks";

/** The offer to pay a part of the fee with reward points. */
export interface PointsOffer {
  canBeUsed: boolean;
  /** Says how many points the user has and how much of the fee they can pay, or why they can't be used. */
  note: string;
}

/**
 * Returns the offer to pay a part of the fee with reward points. `undefined` if the user has no points, or the fund
 * doesn't accept them.
 */
export function pointsOffer(
  terms: PurchaseApplyVO,
  payment: UserPaymentVO | undefined,
  estimate: ConfirmPaymentVO | undefined,
): PointsOffer | undefined {
  const available = availablePoints(terms);
  if (available <= 0 || terms.useWuzoDiscount === false) return undefined;
  const canBeUsed = takesPoints(terms, payment);
  if (!estimate) return { canBeUsed, note: `您当前有${doubleText(available)}个可用沐可` };
  if (payment?.buyChannel === BuyChannel.remittance) return { canBeUsed, note: "支付方式为汇款，暂不可抵扣" };
  if (payment?.buyChannel === BuyChannel.cashAccount) return { canBeUsed, note: "沐可暂不可用" };
  if (!canBeUsed) return { canBeUsed, note: "一键购无手续费，无需使用沐可抵扣" };
  const { wuzoAvailableBalance = 0, wuzoDeductAmount = 0 } = estimate;
  const [points, yuan] = [wuzoAvailableBalance, wuzoDeductAmount].map(doubleText);
  return { canBeUsed, note: `共${points}个沐可，本次可抵扣${yuan}元${feeName(terms)}` };
}

/**
 * Whether reward points can pay a part of the fee. They can if the user pays by bank card, but not for a one-click
 * purchase (一键购), which has no fee.
 */
export function takesPoints(terms: PurchaseApplyVO, payment: UserPaymentVO | undefined): boolean {
  const isOffered = terms.useWuzoDiscount === true && availablePoints(terms) > 0;
  return isOffered && terms.oneClickBuy !== true && payment?.buyChannel === BuyChannel.bankCard;
}

function availablePoints({ wuzoPayment }: PurchaseApplyVO): number {
  return wuzoPayment?.wuzoAvailableBalance ?? 0;
}
