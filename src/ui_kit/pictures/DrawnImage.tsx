import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from "react-native";

export interface DrawnImageProps {
  image: ImageSourcePropType;
  fit: "contain" | "cover" | "stretch";
  style: StyleProp<ImageStyle>;
}

/** A picture that is part of the app. */
export function DrawnImage({ image, fit, style }: DrawnImageProps) {
  return <Image source={image} style={style} resizeMode={fit} />;
}
