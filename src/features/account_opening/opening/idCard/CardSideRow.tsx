/*
 * Draws the row for one side of the identity card and passes taps on to the shared
 * `IdCardCapture`. The status of that side selects the hint, the icon and whether a retry button
 * appears. Because the component is an observer, it redraws when the observed picture or status
 * changes, so it keeps no state of its own.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { IdCardSide } from "@/api/upload/UploadApi";
import { scaled } from "@/ui_kit/layout/screen";
import { Picture } from "@/ui_kit/pictures/Picture";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import type { IdCardCapture } from "./IdCardCapture";

const looks = {
  "1": { name: "头像面", example: "static/images/ic_id_card_faces.png" },
  "2": { name: "国徽面", example: "static/images/ic_id_card_back.png" },
} as const;

/**
 * The keys are the values of `CardSide.status`, so a new status needs a text here too.
 */
const hints = {
  missing: "点击拍摄或上传照片",
  uploading: "正在上传…",
  failed: "照片上传失败",
  ready: "已上传，点击可更换",
};

/** Shows one side of the identity card and the state of its upload. The user taps it to take or choose a picture. */
export const CardSideRow = observer(function CardSideRow({ card, side }: { card: IdCardCapture; side: IdCardSide }) {
  const { name, example } = looks[side];
  // Side "1" is the portrait, and any other value selects the emblem.
  const { photo, address, status } = side === "1" ? card.portrait : card.emblem;
  const hint = hints[status];
  // Shared by the example and the photo, so that the photo covers the example completely.
  const size = { width: scaled(126), height: scaled(86) };
  // The picture on the phone takes precedence over the uploaded one, and with neither the example
  // stays visible. The retry button sits beside the large touch area, not inside it: it uploads
  // the same picture again, while a tap on the rest lets the user choose another.
  return (
    <View style={styles.row}>
      <Touchable label={`${name}，${hint}`} onPress={() => card.choose(side)} style={styles.side}>
        <View>
          <Picture name={example} size={size} />
          {(photo || address) !== "" && (
            <RemoteImage address={photo || address} isPrivate style={[styles.photo, size]} />
          )}
        </View>
        <View style={styles.texts}>
          <Label size={15} weight="500" color={AppColors.textTitle}>
            {name}
          </Label>
          <Label size={12} color={status === "failed" ? AppColors.brandRed : AppColors.textSecondary} lineHeight={1.5}>
            {hint}
          </Label>
        </View>
        {status === "ready" && <Picture name="static/images/ic_channel_check.png" size={20} />}
        {status === "missing" && <Picture name="static/images/chevronrightgray.png" size={16} />}
      </Touchable>
      {status === "failed" && (
        <Touchable label={`重新上传${name}`} onPress={() => card.upload(side)} hitSlop={10} style={styles.retry}>
          <Label size={12} color={AppColors.brandRed}>
            重新上传
          </Label>
        </Touchable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    height: 116,
    flexDirection: "row",
    alignItems: "center",
    borderRadius: 12,
    backgroundColor: "#F7F7F7",
  },
  side: { flex: 1, height: "100%", flexDirection: "row", alignItems: "center", gap: 12, paddingHorizontal: 12 },
  photo: { position: "absolute", borderRadius: 6 },
  texts: { flex: 1, gap: 4 },
  retry: { marginRight: 12, borderWidth: 1, borderColor: AppColors.brandRed, borderRadius: 14, padding: 6 },
});
