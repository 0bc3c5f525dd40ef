import { ScrollView, StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** Describes the order that the user confirms, line by line. Values such as fund names are never cut off. */
export function OrderSummary({ summary = {} }: { summary?: Record<string, string> }) {
  const lines = Object.entries(summary);
  if (lines.length === 0) return null;
  return (
    <ScrollView style={styles.summary}>
      {lines.map(([label, value]) => (
        <View key={label} style={styles.line}>
          <Label color={AppColors.textBody} numberOfLines={1} style={styles.label}>
            {label}
          </Label>
          <Label align="right" style={styles.value}>
            {value}
          </Label>
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  summary: { flexGrow: 0, flexShrink: 1, marginBottom: 25 },
  line: { minHeight: 30, flexDirection: "row", alignItems: "center", gap: 10 },
  label: { maxWidth: "50%" },
  value: { flex: 1 },
});
