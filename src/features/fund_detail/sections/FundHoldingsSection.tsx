import type { FundDetailVO } from "@/api/market/fundDetail";
import type { AssetAllocationVO } from "@/api/market/holdings";

export interface FundHoldingsSectionProps
  extends Pick<FundDetailVO, "industry" | "topStocks" | "stockPercent" | "topFunds" | "fundPercent"> {
  code: string;
  asset: AssetAllocationVO;
}

/** What a fund's money lies in. */
export function FundHoldingsSection(_: FundHoldingsSectionProps) {
  return null;
}
