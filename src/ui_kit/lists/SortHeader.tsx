import { StyleSheet, View } from "react-native";
import { Picture } from "../pictures/Picture";
import type { PictureName } from "../pictures/pictures";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";

export type SortOrder = "up" | "down" | "none";

const arrows = {
  up: "static/images/ic_up_sort.png",
  down: "static/images/ic_down_sort.png",
  none: "static/images/ic_default_sort.png",
} as const;

export interface SortHeaderProps {
  title: string;
  /** A line beneath the title, such as the day of the figures. */
  note?: string;
  /** Without one the column can't be sorted. */
  order?: SortOrder;
  onPress?: () => void;
  /** A sign above the arrow. */
  badge?: PictureName;
}

/** The head of a table's column. */
export function SortHeader({ title, note, order, onPress, badge }: SortHeaderProps) {
  return (
    <Touchable
      disabled={!onPress}
      accessibilityRole={onPress ? "button" : "none"}
      onPress={onPress}
      style={styles.head}
    >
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
        {order && <Picture name={arrows[order]} size={16} />}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  signs: { alignItems: "center" },
  head: { flex: 1, alignSelf: "stretch", flexDirection: "row", alignItems: "center", justifyContent: "center" },
});
