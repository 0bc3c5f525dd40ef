import { SharedRef } from "./expo-modules-core";
import type { NativeCode } from "./NativeCode";

const succeeds = async () => true;

export const expoImage: NativeCode = () => ({
  ExpoImage: {
    Image: class extends SharedRef {},
    prefetch: succeeds,
    clearMemoryCache: succeeds,
    clearDiskCache: succeeds,
    getCachePathAsync: async () => null,
  },
});
