import type { NativeCode } from "./NativeCode";

export const expoConstants: NativeCode = () => ({ ExponentConstants: { manifest: "{}" } });
