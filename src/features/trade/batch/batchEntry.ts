import type { BatchApplyRequestVO } from "@/api/trade/batchPurchase";
import { AccountGate } from "@/features/verification";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** Leads from the page where the funds were chosen to their purchase, if the user may buy what is this risky. */
export async function entryBatchPurchasePage(
  page: PageHandle,
  requests: BatchApplyRequestVO[],
  riskLevel: number,
): Promise<void> {
  const { mayTrade, accepted } = await AccountGate.checkBeforeTrade({ fundRiskLevel: riskLevel });
  // After a double tap it has been replaced already.
  if (mayTrade && page.isOnTop()) pushReplacementPage("BatchPurchasePage", { requests, riskLevel, accepted });
}
