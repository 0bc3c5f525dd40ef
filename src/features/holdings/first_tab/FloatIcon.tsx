/*
 * Draws the floating icon in the bottom right corner with a close button over it. A tap on the
 * icon either opens the web page or explains in a toast why it can't. Closing is left to the
 * owner: `onClose` has to remove the icon, since the component keeps no state.
 */
import { StyleSheet, View } from "react-native";
import type { FloatIconVO } from "@/api/user/configuration";
import { Analytics } from "@/core/Analytics";
import { currentTime, parseDateTime } from "@/core/time";
import { showToast } from "@/ui_kit/dialog/toast";
import { fittingSize } from "@/ui_kit/layout/fittingSize";
import { Picture } from "@/ui_kit/pictures/Picture";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openWebPage } from "@/web/webPages";

export interface FloatIconProps {
  icon: FloatIconVO;
  onClose: () => void;
}

/** A floating icon that opens the web page of an activity. The user can close the icon. */
export function FloatIcon({ icon, onClose }: FloatIconProps) {
  // Smaller on narrow phones, where an icon of the full size would cover the last quick entry.
  const size = fittingSize(100);
  // `box-none` lets touches on the padding around the icon reach the content below. The close
  // button comes after the icon, so it wins where they overlap.
  return (
    <View pointerEvents="box-none" style={[styles.area, { bottom: fittingSize(64), width: size, height: size }]}>
      <Touchable label="活动" onPress={() => openFloatIcon(icon)} style={styles.icon}>
        <RemoteImage address={icon.iconUrl} fit="contain" style={styles.icon} />
      </Touchable>
      <Touchable label="关闭活动" onPress={onClose} style={styles.close}>
        <Picture name="static/images/icon_delect_xf.png" size={20} />
      </Touchable>
    </View>
  );
}

export function openFloatIcon({ beginTime, jumpUrl }: FloatIconVO): void {
  const begin = parseDateTime(beginTime);
  // The start is checked first, so an activity that hasn't begun shows that message even without
  // an address. The exact moment of the start still counts as too early. Without a start time the
  // activity counts as begun.
  if (begin && currentTime() <= begin.getTime()) showToast("活动暂未开始");
  else if (!jumpUrl) showToast("暂未开放,请稍后重试");
  else {
    openWebPage(jumpUrl);
    Analytics.onEvent("MainTabFloatViewClick");
  }
}

const styles = StyleSheet.create({
  area: { position: "absolute", right: 0, paddingRight: 5, paddingBottom: 10 },
  icon: { flex: 1 },
  close: { position: "absolute", top: 0, right: 0, width: 44, height: 44, alignItems: "flex-end" },
});
