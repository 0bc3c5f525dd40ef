import { openWebPage, tradePages } from "@/web/webPages";

export function openMismatchedHoldings(): void {
  openWebPage(`${tradePages}holdingMatchRisk`, "风险提示");
}

/** The plans that buy funds too risky for the user, which end for that. */
export function openMismatchedPlans(): void {
  openWebPage(`${tradePages}prohibitriskList`, "风险不匹配的定投计划");
}
