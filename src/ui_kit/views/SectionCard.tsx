/*
 * Frames page content in a padded box, with the title and `action` on one row above the children.
 */
import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";

export interface SectionCardProps {
  /**
   * Without a title the whole head row is left out, and `action` with it. An empty string still
   * draws the row.
   */
  title?: string;
  titleSize?: number;
  /** Shown at the right of the title. */
  action?: ReactNode;
  radius?: number;
  /**
   * Comes last in the card's style list, so it can override the margins, the padding, the colour
   * and even `radius`.
   */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A section of a page: a white card with an optional title. */
export function SectionCard({ title, titleSize = 16, action, radius = 8, style, children }: SectionCardProps) {
  return (
    <View style={[styles.card, { borderRadius: radius }, style]}>
      {title !== undefined && (
        <View style={styles.head}>
          <Label role="heading" aria-level={2} size={titleSize} weight="500" color={AppColors.textTitle}>
            {title}
          </Label>
          {action}
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 10, padding: 15, backgroundColor: AppColors.white },
  head: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", marginBottom: 12 },
});
