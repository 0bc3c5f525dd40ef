import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { sized } from "../layout/sized";
import { AppColors } from "../theme/AppColors";

interface DashedLineProps {
  color?: string;
  thickness?: number;
  /** The length of one dash. */
  dash?: number;
}

/** A dashed line as wide as its parent. */
export function DashedLine({ color = AppColors.shadow, thickness = 0.5, dash = 4 }: DashedLineProps) {
  const [width, setWidth] = useState(0);
  const count = Math.floor(width / (2 * dash));
  return (
    <View style={styles.line} onLayout={sized((line) => setWidth(line.width))}>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: all dashes are the same
        <View key={index} style={{ width: dash, height: thickness, backgroundColor: color }} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { alignSelf: "stretch", flexDirection: "row", justifyContent: "space-between", minHeight: 0.5 },
});
