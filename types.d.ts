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
