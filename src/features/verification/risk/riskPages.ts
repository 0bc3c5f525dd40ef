import { addresses } from "@/core/config/addresses";
import { pushPage } from "@/ui_kit/navigation/navigation";

export function openMismatchedHoldings(): void {
  pushPage("WebViewPage", { url: `${addresses.tradeSite}/#/holdingMatchRisk`, title: "风险提示" });
}

/** The plans that buy funds too risky for the user, which end for that. */
export function openMismatchedPlans(): void {
  pushPage("WebViewPage", { url: `${addresses.tradeSite}/#/prohibitriskList`, title: "风险不匹配的定投计划" });
}
