import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import type { NumberFont } from "../theme/fonts";
import { Label } from "./Label";

interface LabelValueRowProps {
  label: string | undefined;
  /** A text, or labels. */
  value: ReactNode;
  size?: number;
  labelColor?: string;
  valueFont?: NumberFont;
  /** Replaces the usual space around the row and between its texts. */
  style?: StyleProp<ViewStyle>;
}

/** A label on the left and its value on the right. A long value takes several lines. */
export function LabelValueRow(props: LabelValueRowProps) {
  const { label, value, size, labelColor = AppColors.textSecondary, valueFont, style = styles.usual } = props;
  return (
    <View accessible style={[styles.row, style]}>
      <Label size={size} color={labelColor}>
        {label}
      </Label>
      <Label size={size} font={valueFont} align="right" style={styles.value}>
        {value}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  usual: { gap: 24, paddingTop: 5, paddingBottom: 4 },
  value: { flex: 1 },
});
