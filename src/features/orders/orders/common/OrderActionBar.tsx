import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { GradientButton, type GradientButtonProps } from "@/ui_kit/views/GradientButton";

/** The footer of an order's page, with one button. */
export function OrderActionBar(button: Pick<GradientButtonProps, "text" | "radius" | "onPress">) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: bottom + 8 }]}>
      <GradientButton enabled {...button} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { paddingTop: 8, paddingHorizontal: 16, backgroundColor: AppColors.white },
});
