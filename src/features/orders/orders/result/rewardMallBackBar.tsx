import CornerUpLeft from "lucide-react-native/icons/corner-up-left";
import { StyleSheet, View } from "react-native";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openRewardMall } from "@/web/webPages";

/** Shows a bar at the bottom of the page, which leads back to the mall for reward points. */
export function showRewardMallBackBar({ bottomOffset = 50 }: { bottomOffset?: number } = {}): DialogBuilder {
  const dialog = new DialogBuilder();
  dialog.width = 343;
  dialog.height = 50;
  dialog.radius = 8;
  dialog.gravity = "bottom";
  dialog.margin = { left: 12, right: 12, bottom: bottomOffset };
  dialog.backgroundColor = "rgba(0, 0, 0, 0.7)";
  const open = () => dialog.closeThen(openRewardMall);
  return dialog.add(<BackBar text="返回沐可商城首页" onPress={open} onClose={() => dialog.dismiss()} />).show();
}

function BackBar({ text, onPress, onClose }: { text: string; onPress: () => void; onClose: () => void }) {
  return (
    <View style={styles.bar}>
      <Touchable onPress={onPress} style={styles.back}>
        <CornerUpLeft size={16} color={AppColors.white} />
        <Label size={scaled(16)} weight="500" color={AppColors.white}>
          {text}
        </Label>
      </Touchable>
      <Touchable label="关闭" onPress={onClose} style={styles.close}>
        <Picture name="static/images/ic_delete_left.png" size={16} color={AppColors.white} />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flex: 1, alignSelf: "stretch", flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  back: { height: 50, flexDirection: "row", alignItems: "center", gap: 4, paddingLeft: 14 },
  close: { width: 44, height: 50, alignItems: "center", justifyContent: "center" },
});
