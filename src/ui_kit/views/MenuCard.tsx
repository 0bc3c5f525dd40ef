/*
 * Draws a list of titles as one white card with a thin line between the rows. The card passes each
 * row on to `MenuLine`, which can also be used alone and then has no dividing line unless its
 * `style` brings one.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { isNotEmptyString } from "@/core/text";
import { Picture } from "../pictures/Picture";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";
import { Touchable } from "./Touchable";

export interface MenuRow {
  /**
   * Also the React key of the row, so two rows of one card must not share a title.
   */
  title: string;
  /** The current state, such as "未认证". Shown at the right. */
  status?: string;
  open: () => void;
}

/** A card of rows that open other pages. */
export function MenuCard({ rows }: { rows: MenuRow[] }) {
  return (
    <View style={styles.card}>
      {rows.map((row, index) => (
        <MenuLine key={row.title} {...row} style={index > 0 && styles.line} />
      ))}
    </View>
  );
}

/**
 * `style` comes after the row's own style and can override it. The card uses it for the top border
 * of every row but the first, so three rows have two lines.
 */
export function MenuLine({ title, status, open, style }: MenuRow & { style?: StyleProp<ViewStyle> }) {
  return (
    <Touchable onPress={open} style={[styles.row, style]}>
      <Label size={15} style={styles.title}>
        {title}
      </Label>
      {isNotEmptyString(status) && <Label size={15}>{status}</Label>}
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
}

/**
 * Of the 46 in `row`, the padding takes 24, which leaves 22 for the content. Taller content makes
 * the row grow.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginTop: 10,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: AppColors.white,
  },
  row: { minHeight: 46, flexDirection: "row", alignItems: "center", gap: 4, paddingVertical: 12 },
  line: { borderTopWidth: 0.5, borderTopColor: AppColors.shadow },
  title: { flex: 1 },
});
