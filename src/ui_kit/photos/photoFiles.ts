import { applicationId } from "expo-application";
import { Directory, File, Paths } from "expo-file-system";
import { isAndroid } from "@/core/host/host";

/** In bytes. */
export async function fileSize(uri: string): Promise<number> {
  return new File(uri).size;
}

/** Takes a picture from its file into memory, and completes with its address there. A file that can't be read stays. */
export async function moveToMemory(uri: string): Promise<string> {
  try {
    const file = new File(uri);
    const address = `data:image/jpeg;base64,${await file.base64()}`;
    file.delete();
    return address;
  } catch {
    return uri;
  }
}

/** Where the app puts what it draws for the user to share. */
export const DRAWN = "drawn";

/** The packages' own have what was taken, chosen from the album and made smaller. */
const folders = [DRAWN, "ImagePicker", "ImageManipulator"];

/** Removes what was chosen, taken and drawn to be sent. */
export async function forgetSentPhotos(): Promise<void> {
  for (const name of folders) {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  }
}

/**
 * Removes what was taken for web pages since then. Android's web view leaves it in the app's folder on the common
 * storage, as `image-….jpg` and `video-….mp4`.
 */
export async function forgetWebPhotos(since = 0): Promise<void> {
  const folder = new Directory(`file:///sdcard/Android/data/${applicationId}/files`);
  if (!isAndroid || !folder.exists) return;
  for (const file of folder.list()) {
    const isPhoto = file instanceof File && /^(image|video)-/.test(file.name);
    if (isPhoto && (file.modificationTime ?? since) >= since) file.delete();
  }
}

/** Removes the user's pictures that the app has on the phone's disk. */
export async function forgetPhotos(): Promise<void> {
  await Promise.all([forgetSentPhotos(), forgetWebPhotos()]);
}
