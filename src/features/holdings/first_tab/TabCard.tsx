/*
 * Draws a white, rounded card with a head of fixed height, which holds the title and an optional
 * action, and puts the given content below it.
 */
import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";

/** A card with a title. Its content is as wide as the card. */
export function TabCard({ title, action, children }: { title: string; action?: ReactNode; children: ReactNode }) {
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Label role="heading" aria-level={2} size={16} weight="600" color={AppColors.textTitle}>
          {title}
        </Label>
        {action}
      </View>
      {children}
    </View>
  );
}

/**
 * Only the head has a horizontal padding. Content that shouldn't touch the card's edges must bring
 * its own. `space-between` pushes the action to the right edge, and a title without an action
 * stays on the left.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginTop: 12, borderRadius: 8, backgroundColor: AppColors.white },
  head: {
    height: 44,
    paddingHorizontal: 16,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
  },
});
