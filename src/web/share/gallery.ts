import { File, Paths } from "expo-file-system";
import { Asset } from "expo-media-library";

export async function saveToGallery(address: string): Promise<void> {
  const picture = await File.downloadFileAsync(address, Paths.cache, { idempotent: true });
  try {
    await Asset.create(picture.uri);
  } finally {
    picture.delete();
  }
}
