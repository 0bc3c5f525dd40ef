import { type ImageSourcePropType, type ImageURISource, PixelRatio } from "react-native";

const density = Math.min(3, Math.ceil(PixelRatio.get()));

/**
 * Returns the picture for the screen's density. A browser only knows the plain one, but the sharper ones, such as
 * `name@2x.png`, are beside it.
 */
export function atScreenDensity(image: ImageSourcePropType): ImageSourcePropType {
  const { uri, ...size } = image as ImageURISource;
  return density > 1 && uri ? { ...size, uri: uri.replace(/\.\w+$/, `@${density}x$&`) } : image;
}
