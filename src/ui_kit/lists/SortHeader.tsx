import { StyleSheet, View } from "react-native";
import { Picture } from "../pictures/Picture";
import type { PictureName } from "../pictures/pictures";
import { AppColors } from "../theme/AppColors";
import { Announced } from "../views/Announced";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";

export type SortOrder = "up" | "down" | "none";

const arrows = {
  up: "static/images/ic_up_sort.png",
  down: "static/images/ic_down_sort.png",
  none: "static/images/ic_default_sort.png",
} as const;

/** For screen readers. "up" puts the largest value first. */
const spokenOrders = { up: "从高到低", down: "从低到高", none: "" };

export interface SortHeaderProps {
  title: string;
  /** A line beneath the title, such as the day of the column's values. */
  note?: string;
  order?: SortOrder;
  /** Called when the user taps the header to sort the table. `undefined` if the column can't be sorted. */
  onPress?: () => void;
  /** A small picture above the arrow. */
  badge?: PictureName;
}

/** The header of a table's column. */
export function SortHeader({ title, note, order = "none", onPress, badge }: SortHeaderProps) {
  const spokenOrder = spokenOrders[order];
  const content = (
    <>
      <View>
        <Label size={12} align="center" color={AppColors.textBody}>
          {title}
        </Label>
        {note !== undefined && (
          <Label size={10} align="center" font="DIN-Regular" color={AppColors.textHint}>
            {note}
          </Label>
        )}
      </View>
      <View style={styles.signs}>
        {badge && <Picture name={badge} size={{ width: 22, height: 8 }} />}
        {onPress && <Picture name={arrows[order]} size={16} />}
      </View>
    </>
  );
  if (!onPress) return <View style={styles.head}>{content}</View>;
  return (
    <Touchable label={[title, note, spokenOrder].filter(Boolean).join("，")} onPress={onPress} style={styles.head}>
      {content}
      <Announced isChangeOnly>{spokenOrder && title + spokenOrder}</Announced>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  signs: { alignItems: "center" },
  head: { flex: 1, alignSelf: "stretch", flexDirection: "row", alignItems: "center", justifyContent: "center" },
});
