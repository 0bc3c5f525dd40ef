import { StyleSheet } from "react-native";
import type { JumpInfoVO } from "@/api/trade/orders";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/** A link to an activity for members. */
export function InviteNotice({ activity, onPress }: { activity: JumpInfoVO; onPress: () => void }) {
  return (
    <Touchable accessibilityRole="link" onPress={onPress} hitSlop={4} style={styles.notice}>
      <Picture name="static/images/ic_invite_notice.png" size={16} color="#000000" />
      <Label weight="500" numberOfLines={1} style={styles.title}>
        {activity.title}
      </Label>
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  notice: {
    height: 37,
    marginHorizontal: 16,
    marginBottom: 10,
    paddingHorizontal: 15,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    borderRadius: 6,
    backgroundColor: AppColors.white,
  },
  title: { flex: 1 },
});
