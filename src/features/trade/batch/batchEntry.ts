import type { BatchApplyRequestVO } from "@/api/trade/batchPurchase";
import { type AcceptedRisk, AccountGate } from "@/features/verification";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** Leads from the page where the funds were chosen to their purchase, if the user may buy what is this risky. */
export function entryBatchPurchasePage(page: PageHandle, requests: BatchApplyRequestVO[], riskLevel: number): void {
  const open = (accepted?: AcceptedRisk) => {
    // After a double tap it has been replaced already.
    if (page.isOnTop()) pushReplacementPage("BatchPurchasePage", { requests, riskLevel, accepted });
  };
  AccountGate.checkBeforeTrade(open, { fundRiskLevel: riskLevel });
}
