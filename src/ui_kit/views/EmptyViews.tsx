/*
 * Two placeholders with the same default text: one centres it on a coloured area, the other puts
 * it below a picture.
 */
import { StyleSheet, View } from "react-native";
import { Picture } from "../pictures/Picture";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";

/** Shown in place of an empty list. */
export function EmptyText({ text = "暂无数据", color = AppColors.white }: { text?: string; color?: string }) {
  return (
    <View style={[styles.fill, { backgroundColor: color }]}>
      <Label color={AppColors.textSecondary}>{text}</Label>
    </View>
  );
}

/**
 * The content isn't centred vertically: `paddingTop` starts the picture 131 below the top,
 * whatever the height of the view.
 */
export function EmptyImageView({ text = "暂无数据" }: { text?: string }) {
  return (
    <View style={styles.picture}>
      <Picture name="static/images/ic_no_collection.png" size={80} />
      <Label size={12} lineHeight={1.5} color={AppColors.textHint}>
        {text}
      </Label>
    </View>
  );
}

/**
 * `fill` takes the free height of its parent, but never less than 120.
 */
const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 120, alignItems: "center", justifyContent: "center" },
  picture: { minHeight: 240, paddingTop: 131, alignItems: "center", gap: 15 },
});
