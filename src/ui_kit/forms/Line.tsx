import { View, type ViewStyle } from "react-native";

interface LineProps {
  color: string;
  /** The thickness of a separator, such as 0.5, or the length of an upright divider. */
  height: number;
  /** By default, the line is as wide as its parent. */
  width?: number;
  margin?: ViewStyle;
}

/** A separator in lists and forms, or an upright divider between two texts. */
export function Line({ color, height, width, margin }: LineProps) {
  return (
    <View
      style={[{ height, backgroundColor: color }, width === undefined ? { alignSelf: "stretch" } : { width }, margin]}
    />
  );
}
