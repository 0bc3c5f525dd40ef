import type { PurchaseApplyVO, UserPaymentVO } from "@/api/trade/purchase";
import type { Big } from "@/core/decimal";
import { doubleText } from "@/core/text";
import { isAboveCardLimit } from "@/features/trade";
import { formatTenThousands } from "@/ui_kit/format/numbers";

interface PlanDraft {
  /** In yuan. `undefined` while the input is empty. */
  amount: Big | undefined;
  payment: UserPaymentVO | undefined;
  hasCycle: boolean;
}

/** Returns why a plan can't be submitted, or `undefined` if it can. */
export function obstacleToPlan(
  { amount, payment, hasCycle }: PlanDraft,
  { minPerBuyAmount = 0, maxPerBuyAmount = 0 }: PurchaseApplyVO,
): string | undefined {
  if (!amount && hasCycle) return "请输入购买金额";
  if (!amount || amount.lt(minPerBuyAmount)) return `最低买入${doubleText(minPerBuyAmount)}元`;
  if (maxPerBuyAmount > 0 && amount.gt(maxPerBuyAmount)) {
    return `买入金额超出单笔最高申购限额${formatTenThousands(maxPerBuyAmount, { twoDecimals: true })}万元`;
  }
  if (payment && isAboveCardLimit(payment, amount)) return "买入金额超出银行单笔限额，请更换支付方式";
  return hasCycle ? undefined : "请设置定投计划周期";
}
