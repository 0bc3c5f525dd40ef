/*
 * Sums up the reply to a batch purchase, in which each fund has a result of its own. A single
 * success makes the whole count as paid; an empty or missing list counts as failed.
 */
import type { BatchPurchaseItemResultVO, BatchPurchaseResultVO } from "@/api/trade/batchPurchase";
import { ReplyCode } from "@/core/net/envelope";

export function isBought(result: BatchPurchaseItemResultVO | undefined): boolean {
  return result?.code === ReplyCode.success;
}

export function allFailed({ purchaseResultList = [] }: BatchPurchaseResultVO): boolean {
  return !purchaseResultList.some(isBought);
}

export function resultText(result: BatchPurchaseResultVO): string {
  return allFailed(result) ? "支付失败" : "支付成功，等待确认中";
}

/** Whether all funds were bought, and will show their first profit on the same day. */
export function hasCommonProfitDate({ purchaseResultList = [] }: BatchPurchaseResultVO): boolean {
  // A missing date never matches: in first place it fails the check before the comparison, further
  // down it differs from `first`.
  const [first, ...others] = purchaseResultList.map(({ data }) => data?.profitDate);
  return first !== undefined && others.every((date) => date === first);
}
