import { done, type NativeCode } from "./NativeCode";

export const expoSystemUi: NativeCode = () => ({ ExpoSystemUI: { setBackgroundColorAsync: done } });
