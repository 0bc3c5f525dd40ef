import { StyleSheet } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

export function RulesLink({ onPress }: { onPress: () => void }) {
  return (
    <Touchable onPress={onPress} hitSlop={14} style={styles.link}>
      <Label size={12} color={AppColors.textSecondary}>
        交易规则
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={12} />
    </Touchable>
  );
}

const styles = StyleSheet.create({ link: { flexDirection: "row", alignItems: "center" } });
