import { Image } from "expo-image";
import type { ImageStyle, StyleProp } from "react-native";

export interface RemoteImageProps {
  /** Of a picture on the network, or of a photograph on the device. */
  address: string | undefined;
  /** "cover" fills the box and cuts off what goes beyond, keeping the top. */
  fit?: "cover" | "contain";
  label?: string;
  style?: StyleProp<ImageStyle>;
  /** Not kept on the device once it is out of sight. */
  isPrivate?: boolean;
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
}

/** A picture that doesn't come with the app. */
export function RemoteImage({ address, fit = "cover", label, style, isPrivate, onLoad, onError }: RemoteImageProps) {
  return (
    <Image
      source={address}
      contentFit={fit}
      contentPosition="top center"
      cachePolicy={isPrivate ? "memory" : "disk"}
      accessibilityLabel={label}
      style={style}
      onLoad={onLoad && (({ source }) => onLoad(source))}
      onError={onError}
    />
  );
}
