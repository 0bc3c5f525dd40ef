/*
 * Draws a tappable radio row with an optional logo, a title, a note and a mark. It keeps no state:
 * `isChosen` decides both the mark and what screen readers are told, and a tap only calls
 * `onChoose`. The parent has to update the choice and wrap the rows in a radio group.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

interface OptionRowProps {
  title: string;
  /**
   * Pass "" for no note. The label is then left out, together with the gap above it.
   */
  note: string;
  isChosen: boolean;
  onChoose: () => void;
  logo?: ReactNode;
  /** The pictures at the right end of the row: one for the chosen option, and one for the others. */
  marks: { chosen: PictureName; other?: PictureName };
}

/** One of several options on a page. */
export function OptionRow({ title, note, isChosen, onChoose, logo, marks }: OptionRowProps) {
  // Without `marks.other`, unchosen rows have no picture, but the box for it stays 20 wide, so the
  // texts don't shift when the choice changes.
  const mark = isChosen ? marks.chosen : marks.other;
  return (
    <Touchable accessibilityRole="radio" aria-checked={isChosen} onPress={onChoose} style={styles.row}>
      {logo}
      <View style={styles.texts}>
        <Label size={15}>{title}</Label>
        {note !== "" && (
          <Label size={11} lineHeight={1.4} color={AppColors.textSecondary}>
            {note}
          </Label>
        )}
      </View>
      <View style={styles.mark}>{mark && <Picture name={mark} size={20} />}</View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: "row", alignItems: "center", gap: 8, paddingVertical: 8 },
  texts: { flex: 1, gap: 4 },
  mark: { width: 20 },
});
