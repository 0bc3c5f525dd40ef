import { Platform, type ViewStyle } from "react-native";

/** Returns the style of a background with a gradient, such as "linear-gradient(to right, #FE5749, #EF3C34)". */
export function gradient(description: string): ViewStyle {
  const property = Platform.OS === "web" ? "backgroundImage" : "experimental_backgroundImage";
  return { [property]: description };
}
