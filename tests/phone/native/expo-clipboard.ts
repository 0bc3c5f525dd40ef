import type { NativeCode } from "./NativeCode";

export const expoClipboard: NativeCode = ({ note }) => ({
  ExpoClipboard: {
    async setStringAsync(text: string) {
      note(`copied ${text}`);
      return true;
    },
  },
});
