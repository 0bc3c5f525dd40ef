import { type StyleProp, View, type ViewStyle } from "react-native";
import type { RemoteImageProps } from "./RemoteImage";

/**
 * A picture that isn't part of the app, shown in a browser. `isPrivate` is ignored, because browsers manage their
 * cache.
 */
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
