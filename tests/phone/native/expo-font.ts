import { done, type NativeCode } from "./NativeCode";

export const expoFont: NativeCode = () => ({
  ExpoFontLoader: { getLoadedFonts: () => [], loadAsync: done },
  ExpoFontUtils: {},
});
