import { useRef, useState } from "react";
import {
  Animated,
  Easing,
  type ImageStyle,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { Picture } from "./Picture";
import type { PictureName } from "./pictures";
import { RemoteImage } from "./RemoteImage";

interface FadingImageProps {
  address: string | undefined;
  /** Shown until the picture has been loaded, and if it can't be loaded. */
  placeholder: PictureName;
  label?: string;
  /** The size of the picture, and its corners. */
  style: StyleProp<ViewStyle>;
}

/** A picture from the network, which fades in once it has been loaded. */
export function FadingImage(props: FadingImageProps) {
  return <OneImage key={props.address} {...props} />;
}

/** The addresses of pictures that have been shown. When they are shown again, they appear at once. */
const seen = new Set<string>();

function OneImage({ address, placeholder, label, style }: FadingImageProps) {
  const [wasSeen] = useState(() => address !== undefined && seen.has(address));
  const image = useRef(new Animated.Value(wasSeen ? 1 : 0)).current;
  const meanwhile = useRef(new Animated.Value(wasSeen ? 0 : 1)).current;
  const appear = () => {
    if (!address || wasSeen) return;
    seen.add(address);
    Animated.parallel([
      fade(image, 1, 700, Easing.in(Easing.ease)),
      fade(meanwhile, 0, 300, Easing.out(Easing.ease)),
    ]).start();
  };
  return (
    <View style={[styles.box, style]}>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: meanwhile }]}>
        <Picture name={placeholder} behind="cover" />
      </Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: image }]}>
        <RemoteImage address={address} label={label} style={styles.image as StyleProp<ImageStyle>} onLoad={appear} />
      </Animated.View>
    </View>
  );
}

function fade(value: Animated.Value, toValue: number, duration: number, easing: (time: number) => number) {
  return Animated.timing(value, { toValue, duration, easing, useNativeDriver: Platform.OS !== "web" });
}

const styles = StyleSheet.create({ box: { overflow: "hidden" }, image: { flex: 1 } });
