import { SharedRef } from "./expo-modules-core";
import type { NativeCode } from "./NativeCode";

const succeeds = async () => true;

/** Simulates the package's picture view. Pictures are loaded immediately. */
export const expoImage: NativeCode = ({ whenShown }) => {
  whenShown(/ExpoImage/, ({ props }, send) => {
    const [source] = [props.source ?? []].flat();
    if (source) send("topLoad", { cacheType: "none", source });
  });
  return {
    ExpoImage: {
      Image: class extends SharedRef {},
      prefetch: succeeds,
      clearMemoryCache: succeeds,
      clearDiskCache: succeeds,
      getCachePathAsync: async () => null,
    },
  };
};
