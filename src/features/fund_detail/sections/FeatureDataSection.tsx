import type { ProfitChanceVO } from "@/api/market/estimates";
import type { FundSpecialDataVO } from "@/api/market/fundDetail";

interface FeatureDataSectionProps {
  fundName: string;
  /** At least one. */
  specialData: FundSpecialDataVO[];
  /** Those above 0; empty until they are loaded. */
  profitChances: ProfitChanceVO[];
  havingTradeAccountNum: string | undefined;
}

/** The first of a fund's own figures, and the way to all of them. */
export function FeatureDataSection(_: FeatureDataSectionProps) {
  return null;
}
