/*
 * Draws a bar with an icon and one line of text, which is cut off if it is too long. `onPress`
 * alone decides whether it acts as a link: without it the bar is disabled, is announced as text
 * and has no arrow.
 */
import { StyleSheet } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/** A notice that is joined to the top of a card. With `onPress` it is a link. */
export function CardNotice({ text, onPress }: { text: string; onPress?: () => void }) {
  return (
    <Touchable accessibilityRole={onPress ? "link" : "text"} disabled={!onPress} onPress={onPress} style={styles.bar}>
      <Picture name="static/images/ic_notification.png" size={16} />
      <Label size={12} color={AppColors.orange} numberOfLines={1} style={styles.text}>
        {text}
      </Label>
      {onPress && <Picture name="static/images/chevronrightgray.png" size={12} color={AppColors.orange} />}
    </Touchable>
  );
}

/**
 * The side margin and the radius equal those of the card in `AmountCard`, so the edges line up; a
 * change here is needed there too.
 */
const styles = StyleSheet.create({
  bar: {
    height: 43,
    marginHorizontal: 16,
    paddingHorizontal: 11,
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    backgroundColor: AppColors.paleOrange,
  },
  text: { flex: 1 },
});
