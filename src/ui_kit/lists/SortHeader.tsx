import { StyleSheet, View } from "react-native";
import { Picture } from "../pictures/Picture";
import { AppColors } from "../theme/AppColors";
import { Label } from "../views/Label";
import { Touchable } from "../views/Touchable";

export type SortOrder = "up" | "down" | "none";

const arrows = {
  up: "static/images/ic_up_sort.png",
  down: "static/images/ic_down_sort.png",
  none: "static/images/ic_default_sort.png",
} as const;

interface SortHeaderProps {
  title: string;
  /** A line beneath the title, such as the day of the figures. */
  note?: string;
  /** Without one the column can't be sorted. */
  order?: SortOrder;
  onPress?: () => void;
}

/** The head of a table's column. */
export function SortHeader({ title, note, order, onPress }: SortHeaderProps) {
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
      {order && <Picture name={arrows[order]} size={16} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  head: { flex: 1, alignSelf: "stretch", flexDirection: "row", alignItems: "center", justifyContent: "center" },
});
