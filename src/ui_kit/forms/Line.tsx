import { View, type ViewStyle } from "react-native";

interface LineProps {
  color: string;
  /** 0.5 for a separator across the page. */
  height: number;
  /** Without one the line fills the width. */
  width?: number;
  margin?: ViewStyle;
}

/** The separator of lists and forms, or an upright divider between two texts. */
export function Line({ color, height, width, margin }: LineProps) {
  return (
    <View
      style={[{ height, backgroundColor: color }, width === undefined ? { alignSelf: "stretch" } : { width }, margin]}
    />
  );
}
