declare const __DEV__: boolean;

declare module "*.ttf" {
  const font: number;
  export default font;
}
