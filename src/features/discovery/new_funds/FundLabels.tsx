import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

interface FundLabelsProps {
  labels: string[];
  /** The font size of the labels. */
  size: number;
  style?: StyleProp<ViewStyle>;
}

/** The labels that the back-end gives a fund, each in a rounded frame. */
export function FundLabels({ labels, size, style }: FundLabelsProps) {
  return (
    <View style={[styles.row, { gap: size < 12 ? 5 : 10 }, style]}>
      {labels.map((text, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the back-end may repeat a label
        <View key={index} style={styles.frame}>
          <Label size={size}>{text}</Label>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap" },
  frame: {
    minHeight: 22,
    paddingHorizontal: 8,
    justifyContent: "center",
    borderWidth: 0.5,
    borderRadius: 24,
    borderColor: "#EEEEEE",
    backgroundColor: AppColors.white,
  },
});
