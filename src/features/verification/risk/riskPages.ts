import { openWebPage, tradePages } from "@/web/webPages";

export function openMismatchedHoldings(): void {
  openWebPage(`${tradePages}holdingMatchRisk`, "风险提示");
}

/** Lists the plans that will be ended, because users of the lowest risk type may not buy their funds. */
export function openMismatchedPlans(): void {
  openWebPage(`${tradePages}prohibitriskList`, "风险不匹配的定投计划");
}
