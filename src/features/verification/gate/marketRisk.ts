import { withLoading } from "@/ui_kit/dialog/loading";

/** No type of investor may buy that without a warning. */
const UNKNOWN_RISK = -1;

/** Of several funds that are bought together: one of which nobody knows it counts most. */
export function highestRisk(levels: (number | undefined)[]): number {
  const known = levels.filter((level) => level !== undefined && level !== UNKNOWN_RISK) as number[];
  return known.length === levels.length ? Math.max(0, ...known) : UNKNOWN_RISK;
}

/** The risk level of these funds as the market has it, where nobody else tells it or may be believed. */
export async function marketRiskOf(...codes: string[]): Promise<number> {
  const funds = await withLoading(async () => {
    const { MarketApi } = await import("@/api/market/MarketApi");
    return MarketApi.getFundNavs(codes);
  });
  return highestRisk(codes.map((code) => funds.find((fund) => fund.code === code)?.riskLevel));
}
