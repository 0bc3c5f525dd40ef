import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

interface ReadoutStripProps {
  /** The background colour while the user touches the chart. */
  tint?: "red" | "green";
  children: ReactNode;
}

/** The line above a chart with the figures of one point. */
export function ReadoutStrip({ tint, children }: ReadoutStripProps) {
  return <View style={[styles.strip, tint && styles[tint]]}>{children}</View>;
}

const styles = StyleSheet.create({
  strip: { height: 37, paddingHorizontal: 8, alignItems: "center", justifyContent: "center" },
  red: { backgroundColor: "rgba(239, 60, 52, 0.08)" },
  green: { backgroundColor: "rgba(76, 175, 80, 0.08)" },
});
