import type { TradeRuleGroupVO } from "@/api/market/tradingRules";

interface TradeRulesSectionProps {
  code: string;
  tradeRule: TradeRuleGroupVO;
  isRollProduct: boolean;
}

/** When a purchase of today is confirmed. */
export function TradeRulesSection(_: TradeRulesSectionProps) {
  return null;
}
