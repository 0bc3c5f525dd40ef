import { Analytics } from "@/core/Analytics";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { openWebPage, tradePages } from "@/web/webPages";

export function openEarnings(): void {
  openWebPage(`${tradePages}EarningsDetail`);
  Analytics.onEvent("TabMyEntryProfitDetailClick");
}

export function openTransactions(): void {
  openWebPage(`${tradePages}TransactionRecord?fullscreen=true`);
  Analytics.onEvent("TabMyEntryTransactionFlowClick");
}

export function openPlans(): void {
  pushPage("AIPManagerPage");
  Analytics.onEvent("TabMyEntryAIPManagerClick");
}
