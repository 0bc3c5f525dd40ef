import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/** In points. The height of the bar, without the safe area at the bottom of the screen. */
export const SHARE_TARGETS_HEIGHT = 196;

interface ShareTargetsProps {
  chatLabel: string;
  momentsLabel: string;
  onChat: () => void;
  onMoments: () => void;
  onCancel: () => void;
}

/** The bar at the bottom of the screen with the places to share to. */
export function ShareTargets({ chatLabel, momentsLabel, onChat, onMoments, onCancel }: ShareTargetsProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { paddingBottom: bottom }]}>
      <Label lineHeight={1.5} style={styles.heading}>
        分享到
      </Label>
      <View style={styles.targets}>
        <Target label={chatLabel} icon="static/images/ic_wechat.png" onPress={onChat} />
        <Target label={momentsLabel} icon="static/images/ic_wechat_moments.png" onPress={onMoments} />
      </View>
      <Touchable onPress={onCancel} style={styles.cancel}>
        <Label size={15} weight="500" color={AppColors.textTitle}>
          取消
        </Label>
      </Touchable>
    </View>
  );
}

function Target({ label, icon, onPress }: { label: string; icon: PictureName; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.target}>
      <Picture name={icon} size={46} />
      <Label size={11} lineHeight={1.5}>
        {label}
      </Label>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignSelf: "stretch",
    minHeight: SHARE_TARGETS_HEIGHT,
    justifyContent: "space-between",
    backgroundColor: AppColors.white,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    boxShadow: "0 -4px 16px rgba(0, 0, 0, 0.06)",
  },
  heading: { paddingTop: 15, paddingHorizontal: 20 },
  targets: { flexDirection: "row", justifyContent: "space-evenly", paddingTop: 15, paddingBottom: 8 },
  target: { minWidth: 80, alignItems: "center", gap: 8 },
  cancel: {
    height: 50,
    alignItems: "center",
    justifyContent: "center",
    borderTopWidth: 0.5,
    borderColor: AppColors.divider,
  },
});
