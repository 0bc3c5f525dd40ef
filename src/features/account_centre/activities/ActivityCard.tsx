import { StyleSheet, View } from "react-native";
import type { ActivityVO } from "@/api/user/membership";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { openActivity } from "./openActivity";

const stages: Record<string, string> = { "1": "未开始", "2": "进行中" };

/** An activity's picture, with a label that says whether it is running. */
export function ActivityCard({ activity }: { activity: ActivityVO }) {
  const { activityName = "", activityImgUrl, activityState = "" } = activity;
  const stage = stages[activityState] ?? "已结束";
  return (
    <Touchable label={`${activityName} ${stage}`.trim()} onPress={() => openActivity(activity)} style={styles.card}>
      <Picture name="static/images/ic_ac_center_itembg.png" behind="cover" />
      <RemoteImage address={activityImgUrl} style={StyleSheet.absoluteFill} />
      <View style={styles.stage}>
        <Label size={scaled(11)} color={AppColors.white}>
          {stage}
        </Label>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: { aspectRatio: 2.85, borderRadius: 8, overflow: "hidden" },
  stage: {
    position: "absolute",
    top: 0,
    right: 0,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderTopRightRadius: 8,
    borderBottomLeftRadius: 8,
    backgroundColor: "rgba(0, 0, 0, 0.3)",
  },
});
