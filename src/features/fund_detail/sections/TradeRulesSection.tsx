import { StyleSheet } from "react-native";
import type { TradeRuleGroupVO } from "@/api/market/tradingRules";
import { Analytics } from "@/core/Analytics";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { argbColor } from "@/ui_kit/theme/argbColor";
import { Label } from "@/ui_kit/views/Label";
import { Timeline } from "@/ui_kit/views/Timeline";
import { Touchable } from "@/ui_kit/views/Touchable";
import { FundSection } from "./FundSection";

interface TradeRulesSectionProps {
  code: string;
  tradeRule: TradeRuleGroupVO;
  isRollProduct: boolean;
}

/** The dates of a purchase that is made today, and a link to all rules. */
export function TradeRulesSection({ code, tradeRule, isRollProduct }: TradeRulesSectionProps) {
  const { items = [] } = tradeRule;
  const openRules = () => {
    pushPage("TradingRulesPage", { code, isRollProduct });
    Analytics.onEvent("FundDetailEntryTradeRuleClick", { code });
  };
  const link = (
    <Touchable accessibilityRole="link" onPress={openRules} hitSlop={{ top: 12, bottom: 12 }} style={styles.link}>
      <Label size={12} color={AppColors.textSecondary}>
        买入、卖出规则
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={12} />
    </Touchable>
  );
  return (
    <FundSection title="交易规则" action={link}>
      {items.length > 0 && (
        <Timeline
          steps={items.map(({ title, content, contentColorStr }) => ({
            title,
            content,
            contentColor: argbColor(contentColorStr, AppColors.textBody),
          }))}
        />
      )}
    </FundSection>
  );
}

const styles = StyleSheet.create({
  link: { flexDirection: "row", alignItems: "center", gap: 5 },
});
