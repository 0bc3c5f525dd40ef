import type { NativeCode } from "./NativeCode";

export const expoAsset: NativeCode = () => ({
  ExpoAsset: { downloadAsync: async (address: string) => address },
});
