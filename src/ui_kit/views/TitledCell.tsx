import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, type TextStyle, View } from "react-native";
import { AppColors } from "../theme/AppColors";
import { Label } from "./Label";

interface TitledCellProps {
  title: string;
  titleStyle?: StyleProp<TextStyle>;
  /** A text, or labels of different styles that make up one line. */
  subtitle?: ReactNode;
  enabled?: boolean;
}

/** The left part of a row that the user can select: a title, with an explanation below. */
export function TitledCell({ title, titleStyle, subtitle, enabled = true }: TitledCellProps) {
  return (
    <View style={styles.cell}>
      <Label size={15} color={enabled ? AppColors.textPrimary : PALE} numberOfLines={1} style={titleStyle}>
        {title}
      </Label>
      {subtitle !== undefined && subtitle !== "" && (
        <Label size={11} color={enabled ? AppColors.textSecondary : PALE} numberOfLines={2}>
          {subtitle}
        </Label>
      )}
    </View>
  );
}

const PALE = "#AAAAAA";

const styles = StyleSheet.create({
  cell: { flex: 1, minHeight: 44, justifyContent: "space-evenly", paddingRight: 5 },
});
