import { applicationId } from "expo-application";
import { Directory, File, Paths } from "expo-file-system";
import { isAndroid } from "@/core/host/host";

/** Completes with the size in bytes. */
export async function fileSize(uri: string): Promise<number> {
  return new File(uri).size;
}

/**
 * Reads a picture into memory, deletes its file, and completes with a data address. Completes with `uri` if that fails.
 */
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

/** The folder for pictures that the app draws for the user to share. */
export const DRAWN = "drawn";

/** The folders with pictures in the app's cache. `ImagePicker` and `ImageManipulator` belong to packages of Expo. */
const folders = [DRAWN, "ImagePicker", "ImageManipulator"];

/** Deletes the files of pictures that were taken, chosen or drawn to be sent. */
export async function forgetSentPhotos(): Promise<void> {
  for (const name of folders) {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  }
}

/**
 * Deletes the photos and videos that web pages have taken after `since`, a time in milliseconds since the epoch.
 * Android's web view leaves them in the app's folder on the shared storage, as `image-….jpg` and `video-….mp4`.
 */
export async function forgetWebPhotos(since = 0): Promise<void> {
  const folder = new Directory(`file:///sdcard/Android/data/${applicationId}/files`);
  if (!isAndroid || !folder.exists) return;
  for (const file of folder.list()) {
    const isPhoto = file instanceof File && /^(image|video)-/.test(file.name);
    if (isPhoto && (file.modificationTime ?? since) >= since) file.delete();
  }
}

/** Deletes the files of pictures that were to be sent, and of photos and videos that web pages have taken. */
export async function forgetPhotos(): Promise<void> {
  await Promise.all([forgetSentPhotos(), forgetWebPhotos()]);
}
