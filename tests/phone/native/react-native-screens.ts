import type { NativeCode } from "./NativeCode";

export const reactNativeScreens: NativeCode = () => ({ RNSModule: {} });
