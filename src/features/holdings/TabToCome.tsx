import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

interface TabToComeProps {
  title: string;
  icon: PictureName;
  line: string;
  children?: ReactNode;
}

/** Stands in for a tab that isn't built yet. */
export function TabToCome({ title, icon, line, children }: TabToComeProps) {
  return (
    <View style={styles.tab}>
      <View style={styles.mark}>
        <Picture name={icon} size={34} color={AppColors.brandRed} />
      </View>
      <Label role="heading" size={20} weight="600" color={AppColors.textTitle}>
        {title}
      </Label>
      <Label lineHeight={1.6} align="center" color={AppColors.textSecondary}>
        {line}
      </Label>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, alignItems: "center", justifyContent: "center", gap: 10, padding: 40 },
  mark: {
    width: 84,
    height: 84,
    marginBottom: 10,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 42,
    backgroundColor: AppColors.white,
  },
});
