import { SharedObject } from "./expo-modules-core";
import type { NativeCode } from "./NativeCode";

export const expoMediaLibrary: NativeCode = ({ note }) => {
  class Asset extends SharedObject {
    static async create(uri: string) {
      note(`into the album ${uri}`);
      return new Asset();
    }
  }
  return {
    ExpoMediaLibrary: {},
    ExpoMediaLibraryNext: { Asset, Album: class extends SharedObject {}, Query: class extends SharedObject {} },
  };
};
