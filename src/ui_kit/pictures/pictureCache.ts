import { Image } from "expo-image";

/** Deletes the cached pictures from the network. */
export async function clearPictureCache(): Promise<void> {
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
}
