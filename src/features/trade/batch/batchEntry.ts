import type { BatchApplyRequestVO } from "@/api/trade/batchPurchase";
import { AccountGate } from "@/features/verification";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** If the user may buy the funds, replaces `page`, on which they were chosen, with the form for the purchase. */
export async function entryBatchPurchasePage(
  page: PageHandle,
  requests: BatchApplyRequestVO[],
  riskLevel: number,
): Promise<void> {
  const { mayTrade, accepted } = await AccountGate.checkBeforeTrade({ fundRiskLevel: riskLevel });
  // After a double tap, the first tap has already replaced the page, so the second tap does nothing.
  if (mayTrade && page.isOnTop()) pushReplacementPage("BatchPurchasePage", { requests, riskLevel, accepted });
}
