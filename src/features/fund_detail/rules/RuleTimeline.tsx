import { StyleSheet, View } from "react-native";
import type { TradeRuleGroupVO } from "@/api/market/tradingRules";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Timeline } from "@/ui_kit/views/Timeline";

interface RuleTimelinesProps {
  groups: TradeRuleGroupVO[];
  /** Whether the date of the last step is drawn in another colour. */
  highlightLast?: boolean;
}

/** Shows a timeline for each group with three steps. Other groups are left out. */
export function RuleTimelines({ groups, highlightLast = false }: RuleTimelinesProps) {
  return groups.map(({ title, items = [] }, index) => {
    if (items.length !== 3) return null;
    const steps = items.map((item, step) => ({
      title: item.title,
      content: item.content,
      contentColor: highlightLast && step === 2 ? HIGHLIGHT : undefined,
    }));
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: the groups are always replaced together
      <View key={index} style={styles.group}>
        {title ? (
          <Label weight="500" color={AppColors.textTitle}>
            {title}
          </Label>
        ) : null}
        <Timeline steps={steps} color={index === 0 ? AppColors.brandRed : BLUE} />
      </View>
    );
  });
}

export const HIGHLIGHT = "#FF9102";
export const BLUE = "#3E5CD7";

const styles = StyleSheet.create({
  group: { paddingHorizontal: 16, paddingTop: 10 },
});
