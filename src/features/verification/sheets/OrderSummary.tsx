import { ScrollView, StyleSheet } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { LabelValueRow } from "@/ui_kit/views/LabelValueRow";

/** Describes the order that the user confirms, line by line. Values such as fund names are never cut off. */
export function OrderSummary({ summary = {} }: { summary?: Record<string, string> }) {
  const lines = Object.entries(summary);
  if (lines.length === 0) return null;
  return (
    <ScrollView style={styles.summary}>
      {lines.map(([label, value]) => (
        <LabelValueRow key={label} label={label} value={value} labelColor={AppColors.textBody} style={styles.line} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  summary: { flexGrow: 0, flexShrink: 1, marginBottom: 25 },
  line: { minHeight: 30, gap: 10 },
});
