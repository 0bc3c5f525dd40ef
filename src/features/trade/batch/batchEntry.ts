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
  // For the second tap of a double tap, the page has already been replaced.
  if (mayTrade && page.isOnTop()) pushReplacementPage("BatchPurchasePage", { requests, riskLevel, accepted });
}
