/*
 * Lays out a white row for one tap target and hands everything but the style on to `Touchable`.
 */
import { StyleSheet } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Touchable, type TouchableProps } from "@/ui_kit/views/Touchable";

/** A card with a single row, which the user can tap. */
export function CardRow({ style, ...touchable }: TouchableProps) {
  // `style` is taken out of the props because the spread would otherwise replace the row's own
  // layout.
  return <Touchable style={[styles.row, style]} {...touchable} />;
}

const styles = StyleSheet.create({
  row: {
    height: 70,
    marginHorizontal: 16,
    paddingHorizontal: 15,
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    borderRadius: 8,
    backgroundColor: AppColors.white,
  },
});
