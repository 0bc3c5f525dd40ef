import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** Stands in for a tab that isn't built yet. */
export function TabToCome({ name, line }: { name: string; line: string }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.tab, { paddingTop: top }]}>
      <View style={styles.bar}>
        <Label role="heading" size={18} weight="600" color={AppColors.textTitle}>
          {name}
        </Label>
      </View>
      <View style={styles.card}>
        <View style={styles.mark} />
        <Label lineHeight={1.6} color={AppColors.textBody} style={styles.line}>
          {line}
        </Label>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1 },
  bar: { height: 52, justifyContent: "center", paddingHorizontal: 20 },
  card: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    marginHorizontal: 15,
    padding: 20,
    borderRadius: 10,
    backgroundColor: AppColors.white,
  },
  mark: { width: 3, height: 20, borderRadius: 2, backgroundColor: AppColors.brandRed },
  line: { flex: 1 },
});
