import { useEffect, useReducer } from "react";
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { DrawnImage } from "./DrawnImage";
import { loadMorePictures, type PictureName, pictureOf } from "./pictures";

export interface PictureProps {
  name: PictureName;
  /** The height and width, or one number for a square. By default, each picture has its own size. */
  size?: number | { width: number; height: number };
  /** The colour of an icon. Has no effect on pictures that aren't icons. */
  color?: string;
  /** Makes the picture fill its parent, behind the other children, by cutting or stretching. */
  behind?: "cover" | "stretch";
  style?: StyleProp<ImageStyle>;
}

/** Shows one of the pictures that are built into the app. A button that contains only a picture needs a `label`. */
export function Picture({ name, size, color, behind, style }: PictureProps) {
  const picture = usePicture(name);
  const box = behind ? styles.behind : typeof size === "number" ? { width: size, height: size } : size;
  if (!picture) return <View style={[box, style as StyleProp<ViewStyle>]} />;
  if ("image" in picture) {
    return <DrawnImage image={picture.image} style={[box, style]} fit={behind ?? "contain"} />;
  }
  const { icon: Icon, stroke } = picture;
  const height = typeof size === "object" ? size.height : size;
  return (
    <Icon
      size={height ?? picture.size}
      color={color ?? picture.color}
      strokeWidth={stroke}
      style={style as StyleProp<ViewStyle>}
    />
  );
}

/** Returns a picture, or `undefined` while `morePictures` is still loading. */
function usePicture(name: PictureName) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const picture = pictureOf(name);
  const isMissing = !picture;
  useEffect(() => {
    if (isMissing) loadMorePictures().then(redraw);
  }, [isMissing]);
  return picture;
}

// Without "auto", an image would keep its own size. With "100%", it wouldn't cover the parent's padding on phones.
const styles = StyleSheet.create({ behind: { ...StyleSheet.absoluteFill, width: "auto", height: "auto" } });
