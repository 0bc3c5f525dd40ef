import { Platform, type ViewStyle } from "react-native";

/** A background that runs from one colour to another: "linear-gradient(to right, #FE5749, #EF3C34)". */
export function gradient(description: string): ViewStyle {
  const property = Platform.OS === "web" ? "backgroundImage" : "experimental_backgroundImage";
  return { [property]: description };
}
