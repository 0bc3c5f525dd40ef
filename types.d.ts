/**
 * Lets the compiler accept the global `__DEV__` and imports of asset files.
 */
declare const __DEV__: boolean;

declare module "*.ttf" {
  const font: number;
  export default font;
}

declare module "*.bcmap" {
  const characterMap: number;
  export default characterMap;
}

declare module "*.wasm" {
  const decoder: number;
  export default decoder;
}

/**
 * The import is inside, because a top-level one would turn these declarations into module
 * augmentations.
 */
declare module "*.webp" {
  import type { ImageRequireSource } from "react-native";

  const image: ImageRequireSource;
  export default image;
}

declare module "*.mp4" {
  const video: number;
  export default video;
}
