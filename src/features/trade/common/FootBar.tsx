import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppColors } from "@/ui_kit/theme/AppColors";

/** The white footer of a trade page. It leaves space for the phone's navigation bar. */
export function FootBar({ children }: { children: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return <View style={[styles.bar, { paddingBottom: bottom + 10 }]}>{children}</View>;
}

const styles = StyleSheet.create({
  bar: { gap: 10, paddingTop: 10, paddingHorizontal: 16, backgroundColor: AppColors.white },
});
