import type { ImageSourcePropType } from "react-native";

/** Returns the picture unchanged, because phones choose the right density by themselves. */
export function atScreenDensity(image: ImageSourcePropType): ImageSourcePropType {
  return image;
}
