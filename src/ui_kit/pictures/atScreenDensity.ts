import type { ImageSourcePropType } from "react-native";

/** Phones choose among a picture's densities by themselves. */
export function atScreenDensity(image: ImageSourcePropType): ImageSourcePropType {
  return image;
}
