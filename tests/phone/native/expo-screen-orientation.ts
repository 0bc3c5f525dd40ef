import type { NativeCode } from "./NativeCode";

/** The locks from here on lie the phone across. */
const LANDSCAPE = 5;

export const expoScreenOrientation: NativeCode = ({ turn }) => ({
  ExpoScreenOrientation: { lockAsync: async (lock: number) => turn(lock >= LANDSCAPE ? "across" : "upright") },
});
