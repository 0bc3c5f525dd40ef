import { Image } from "expo-image";

/** Empties the cache of pictures that were loaded from the network. */
export async function clearPictureCache(): Promise<void> {
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
}
