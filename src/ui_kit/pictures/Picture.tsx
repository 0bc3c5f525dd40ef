import { useEffect, useReducer } from "react";
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { DrawnImage } from "./DrawnImage";
import { loadMorePictures, type PictureName, pictureOf } from "./pictures";

export interface PictureProps {
  name: PictureName;
  /** Height and width; one number for a square. Without it a picture has its own size. */
  size?: number | { width: number; height: number };
  /** Icons take another colour; drawn pictures keep theirs. */
  color?: string;
  /** Lies behind its neighbours and fills their parent: cut to its form, or stretched into it. */
  behind?: "cover" | "stretch";
  style?: StyleProp<ImageStyle>;
}

/** A picture of the app by its name. Whoever shows it alone in a button gives that button a label. */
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

/** The named picture, as soon as its table is there. */
function usePicture(name: PictureName) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const picture = pictureOf(name);
  const isMissing = !picture;
  useEffect(() => {
    if (isMissing) loadMorePictures().then(redraw);
  }, [isMissing]);
  return picture;
}

// An image brings a width and a height of its own, which would hold against its edges. Only the edges reach over its
// parent's padding on a phone: there 100 % stops short of it.
const styles = StyleSheet.create({ behind: { ...StyleSheet.absoluteFill, width: "auto", height: "auto" } });
