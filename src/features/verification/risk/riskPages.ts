import { openWebPage, tradePages } from "@/web/webPages";

export function openMismatchedHoldings(): void {
  openWebPage(`${tradePages}holdingMatchRisk`, "风险提示");
}

/** Opens the list of plans that will be ended, because their funds are too risky for users of the lowest risk type. */
export function openMismatchedPlans(): void {
  openWebPage(`${tradePages}prohibitriskList`, "风险不匹配的定投计划");
}
