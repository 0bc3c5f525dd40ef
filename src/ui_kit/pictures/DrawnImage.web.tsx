import { type ImageURISource, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import type { DrawnImageProps } from "./DrawnImage";

const fits = { contain: "contain", cover: "cover", stretch: "fill" } as const;

/** A picture of the app. Unlike React Native's `Image`, an `img` shows a cached picture in the first frame. */
export function DrawnImage({ image, fit, style }: DrawnImageProps) {
  const { uri, width, height } = image as ImageURISource;
  return (
    <View style={[styles.box, { width, height }, style as StyleProp<ViewStyle>]}>
      <img src={uri} alt="" draggable={false} style={{ width: "100%", height: "100%", objectFit: fits[fit] }} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { overflow: "hidden" } });
