import { Fragment } from "react";
import { StyleSheet, View } from "react-native";
import type { TradeRuleGroupVO } from "@/api/market/tradingRules";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

export interface TimelineStep {
  title?: string;
  content?: string;
  contentColour?: string;
}

/** Steps from left to right, each with its dot on one line. */
export function Timeline({ steps, dotColour }: { steps: TimelineStep[]; dotColour: string }) {
  const alignOf = (index: number) => (index === 0 ? "left" : index === steps.length - 1 ? "right" : "center");
  return (
    <View style={styles.timeline}>
      <View style={styles.dots}>
        {steps.map(({ title }, index) => (
          <Fragment key={title}>
            {index > 0 && <View style={styles.line} />}
            <View style={[styles.dot, { backgroundColor: dotColour }]} />
          </Fragment>
        ))}
      </View>
      <View style={styles.steps}>
        {steps.map(({ title, content, contentColour }, index) => (
          <View key={title} style={styles.step}>
            <Label size={12} align={alignOf(index)} numberOfLines={1}>
              {title}
            </Label>
            <Label size={10} align={alignOf(index)} color={contentColour}>
              {content}
            </Label>
          </View>
        ))}
      </View>
    </View>
  );
}

interface RuleTimelinesProps {
  groups: TradeRuleGroupVO[];
  /** Marks when the last step is reached. */
  highlightLast?: boolean;
}

/** One timeline for each group of three steps; there is no way to show others. */
export function RuleTimelines({ groups, highlightLast = false }: RuleTimelinesProps) {
  return groups.map(({ title, items = [] }, index) => {
    if (items.length !== 3) return null;
    const steps = items.map((item, step) => ({
      title: item.title,
      content: item.content,
      contentColour: highlightLast && step === 2 ? HIGHLIGHT : undefined,
    }));
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: the groups come as a whole
      <View key={index} style={styles.group}>
        {title ? (
          <Label weight="500" color={AppColors.textTitle}>
            {title}
          </Label>
        ) : null}
        <Timeline steps={steps} dotColour={index === 0 ? AppColors.brandRed : BLUE} />
      </View>
    );
  });
}

export const HIGHLIGHT = "#FF9102";
export const BLUE = "#3E5CD7";

const styles = StyleSheet.create({
  group: { paddingHorizontal: 16, paddingTop: 10 },
  timeline: { paddingVertical: 12, gap: 12 },
  dots: { flexDirection: "row", alignItems: "center" },
  dot: { width: 10, height: 10, borderRadius: 5 },
  line: { flex: 1, height: 2, backgroundColor: "#EFEFEF" },
  steps: { flexDirection: "row" },
  step: { flex: 1, gap: 3 },
});
