import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

export function UnreadBadge({ count, style }: { count: number; style?: StyleProp<ViewStyle> }) {
  if (count < 1) return null;
  return (
    <View style={[styles.badge, style]}>
      <Label size={11} color={AppColors.white} font="DIN-Medium" aria-label={`${count}条未读`}>
        {count}
      </Label>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    minWidth: 16,
    height: 16,
    paddingHorizontal: 4,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 8,
    backgroundColor: AppColors.brandRed,
  },
});
