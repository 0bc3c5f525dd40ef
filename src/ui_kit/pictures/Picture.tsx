import { Image, type ImageStyle, type StyleProp } from "react-native";
import { type PictureName, pictures } from "./pictures";

export interface PictureProps {
  name: PictureName;
  /** Height and width; one number for a square. Without it a drawn picture has its own size. */
  size?: number | { width: number; height: number };
  /** Icons take another colour; drawn pictures keep theirs. */
  color?: string;
  style?: StyleProp<ImageStyle>;
}

/** A picture of the app by its name. Whoever shows it alone in a button gives that button a label. */
export function Picture({ name, size, color, style }: PictureProps) {
  const picture = pictures[name];
  const box = typeof size === "number" ? { width: size, height: size } : size;
  if ("icon" in picture) {
    const Icon = picture.icon;
    return (
      <Icon
        size={box?.height ?? 24}
        color={color ?? picture.color}
        strokeWidth={picture.stroke ?? 1.75}
        style={style}
      />
    );
  }
  return <Image source={picture.image} style={[box ?? picture.size, style]} resizeMode="contain" />;
}
