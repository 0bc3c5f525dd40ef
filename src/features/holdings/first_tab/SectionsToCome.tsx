/*
 * Draws one block with the same gradient as the quick entries and two empty white cards, to hold
 * the place of sections that can't be drawn yet.
 */
import { StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { gradient } from "@/ui_kit/theme/gradient";

/** Placeholders for the sections below the banners. */
export function SectionsToCome() {
  // The blocks carry no information, so they are hidden from screen readers.
  return (
    <View aria-hidden>
      <View style={styles.entries} />
      <View style={styles.card} />
      <View style={styles.card} />
    </View>
  );
}

const styles = StyleSheet.create({
  entries: {
    height: 112,
    ...gradient(`linear-gradient(${AppColors.white} 30%, ${AppColors.pageBackground} 80%)`),
  },
  card: { height: 274, marginHorizontal: 16, marginTop: 16, borderRadius: 8, backgroundColor: AppColors.white },
});
