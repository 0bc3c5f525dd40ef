import { type StyleProp, View, type ViewStyle } from "react-native";
import type { RemoteImageProps } from "./RemoteImage";

/** Ignores `isPrivate`, because browsers manage their cache by themselves. */
export function RemoteImage({ address, fit = "cover", label = "", style, onLoad, onError }: RemoteImageProps) {
  return (
    <View style={style as StyleProp<ViewStyle>}>
      {address && (
        <img
          src={address}
          alt={label}
          draggable={false}
          style={{ width: "100%", height: "100%", objectFit: fit, objectPosition: "top" }}
          onLoad={({ currentTarget }) =>
            onLoad?.({ width: currentTarget.naturalWidth, height: currentTarget.naturalHeight })
          }
          onError={onError}
        />
      )}
    </View>
  );
}
