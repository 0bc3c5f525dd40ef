import { Image } from "expo-image";
import type { ImageStyle, StyleProp } from "react-native";

export interface RemoteImageProps {
  /** The address of a picture on the network, or of a photo on the phone. */
  address: string | undefined;
  /** With "cover" the picture fills its box, and its bottom or its sides may be cut off. */
  fit?: "cover" | "contain";
  label?: string;
  style?: StyleProp<ImageStyle>;
  /** Whether the picture is kept only in memory, and never on the phone's disk. */
  isPrivate?: boolean;
  onLoad?: (size: { width: number; height: number }) => void;
  onError?: () => void;
}

/** A picture that isn't part of the app, such as one from the network. */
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
