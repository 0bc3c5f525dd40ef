import { type ImageSourcePropType, type ImageURISource, PixelRatio } from "react-native";

const density = Math.min(3, Math.ceil(PixelRatio.get()));

/** A browser is told of the plain picture only; the sharper ones lie beside it. */
export function atScreenDensity(image: ImageSourcePropType): ImageSourcePropType {
  const { uri, ...size } = image as ImageURISource;
  return density > 1 && uri ? { ...size, uri: uri.replace(/\.\w+$/, `@${density}x$&`) } : image;
}
