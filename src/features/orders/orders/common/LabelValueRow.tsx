import { StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import type { NumberFont } from "@/ui_kit/theme/fonts";
import { Label } from "@/ui_kit/views/Label";

interface LabelValueRowProps {
  label: string | undefined;
  value: string | undefined;
  labelColor?: string;
  valueFont?: NumberFont;
}

/** Its label at the left and, however long, its value at the right. */
export function LabelValueRow(props: LabelValueRowProps) {
  const { label, value, labelColor = AppColors.textSecondary, valueFont = "DIN-Regular" } = props;
  return (
    <View accessible style={styles.row}>
      <Label color={labelColor}>{label}</Label>
      <Label font={valueFont} align="right" style={styles.value}>
        {value}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 24, paddingTop: 5, paddingBottom: 4 },
  value: { flex: 1 },
});
