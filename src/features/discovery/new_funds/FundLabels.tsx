import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

interface FundLabelsProps {
  labels: string[];
  /** Of the texts; the frames grow with them. */
  size: number;
  style?: StyleProp<ViewStyle>;
}

/** What kind of fund it is, each word in a round frame. */
export function FundLabels({ labels, size, style }: FundLabelsProps) {
  return (
    <View style={[styles.row, { gap: size < 12 ? 5 : 10 }, style]}>
      {labels.map((text, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the back-end may repeat one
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
