import { View, type ViewStyle } from "react-native";

interface LineProps {
  color: string;
  /** 0.5 for a separator between rows. */
  height: number;
  /** `undefined` if the line is as wide as its parent. */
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
