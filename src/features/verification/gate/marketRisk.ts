import { withLoading } from "@/ui_kit/dialog/loading";

/** No user has agreed to it yet. */
export const UNKNOWN_RISK = -1;

/** A fund's risk level as the market has it, where nobody else tells it or may be believed. */
export async function marketRiskOf(code: string): Promise<number> {
  const [fund] = await withLoading(async () => {
    const { MarketApi } = await import("@/api/market/MarketApi");
    return MarketApi.getFundNavs([code]);
  });
  return fund?.riskLevel ?? UNKNOWN_RISK;
}
