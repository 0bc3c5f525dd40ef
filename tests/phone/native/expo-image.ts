import { SharedRef } from "./expo-modules-core";
import type { NativeCode } from "./NativeCode";

const succeeds = async () => true;

/** Every picture is loaded at once. */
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
