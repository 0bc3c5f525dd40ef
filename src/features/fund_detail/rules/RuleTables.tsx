import { StyleSheet, View } from "react-native";
import type { RateSectionVO, RuleInformationVO } from "@/api/market/tradingRules";
import { asText } from "@/core/record";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { LabelValueRow } from "@/ui_kit/views/LabelValueRow";

/** The fees of a trade. A rate before a discount is struck through. */
export function RateSectionTable({ section }: { section: RateSectionVO }) {
  const { title = "--", rules = [], supplement } = section;
  return (
    <View style={styles.table}>
      <Label weight="500" color={AppColors.textTitle} style={styles.title}>
        {title}
      </Label>
      {rules.map((rule, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rules are always replaced together
        <View key={index} style={styles.rate}>
          <Label color={AppColors.textBody} style={styles.condition}>
            {rule.title}
          </Label>
          {rule.information ? (
            <Label font="DIN-Medium" color={AppColors.textSecondary} style={styles.struck}>
              {rule.information}
            </Label>
          ) : null}
          <Label font="DIN-Medium" color={AppColors.brandRed}>
            {rule.content}
          </Label>
        </View>
      ))}
      {supplement ? (
        <Label size={12} lineHeight={1.5} color={AppColors.textSecondary} style={styles.supplement}>
          {supplement}
        </Label>
      ) : null}
    </View>
  );
}

/** A table of labels and values, which are shown as the back-end sends them. */
export function RuleInformationBlock({ information }: { information: RuleInformationVO }) {
  const { title = "--", rules = {} } = information;
  return (
    <View style={styles.table}>
      <Label weight="500" color={AppColors.textTitle} style={styles.title}>
        {title}
      </Label>
      {Object.entries(rules).map(([label, value], index) => (
        <LabelValueRow
          key={label}
          label={label}
          value={asText.read(value ?? "--")}
          size={12}
          labelColor={AppColors.textPrimary}
          style={[styles.line, index % 2 === 0 && styles.shaded]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { paddingHorizontal: 16, paddingBottom: 16 },
  title: { paddingVertical: 10 },
  rate: {
    flexDirection: "row",
    alignItems: "center",
    minHeight: 40,
    gap: 4,
    borderBottomWidth: 0.5,
    borderColor: AppColors.shadow,
  },
  condition: { flex: 1 },
  struck: { textDecorationLine: "line-through" },
  supplement: { paddingTop: 10 },
  line: { alignItems: "stretch", gap: 16, paddingHorizontal: 8, paddingVertical: 9 },
  shaded: { backgroundColor: "#F8F8F7" },
});
