import type { NativeCode } from "./NativeCode";

/** The first of Expo's orientation locks that turn the phone to landscape. */
const LANDSCAPE = 5;

export const expoScreenOrientation: NativeCode = ({ turn }) => ({
  ExpoScreenOrientation: { lockAsync: async (lock: number) => turn(lock >= LANDSCAPE ? "across" : "upright") },
});
