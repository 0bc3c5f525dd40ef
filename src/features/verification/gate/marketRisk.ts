import { withLoading } from "@/ui_kit/dialog/loading";

/** Stands for an unknown risk level. `RiskMatch.allows` treats it as too high for every investor. */
const UNKNOWN_RISK = -1;

/** Returns the highest risk level of several funds, or `UNKNOWN_RISK` if the level of any fund is unknown. */
export function highestRisk(levels: (number | undefined)[]): number {
  const known = levels.filter((level) => level !== undefined && level !== UNKNOWN_RISK) as number[];
  return known.length === levels.length ? Math.max(0, ...known) : UNKNOWN_RISK;
}

/** Loads the highest risk level of these funds, for callers that don't know it or may have an outdated one. */
export async function marketRiskOf(...codes: string[]): Promise<number> {
  const funds = await withLoading(async () => {
    const { MarketApi } = await import("@/api/market/MarketApi");
    return MarketApi.getFundNavs(codes);
  });
  return highestRisk(codes.map((code) => funds.find((fund) => fund.code === code)?.riskLevel));
}
