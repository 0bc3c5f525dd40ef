import { type ImageSourcePropType, type ImageURISource, PixelRatio } from "react-native";

const density = Math.min(3, Math.ceil(PixelRatio.get()));

/**
 * Returns the picture for the screen's density. In a browser, `image` has only the address of the plain picture. The
 * sharper ones, such as `name@2x.png`, are in the same folder.
 */
export function atScreenDensity(image: ImageSourcePropType): ImageSourcePropType {
  const { uri, ...size } = image as ImageURISource;
  return density > 1 && uri ? { ...size, uri: uri.replace(/\.\w+$/, `@${density}x$&`) } : image;
}
