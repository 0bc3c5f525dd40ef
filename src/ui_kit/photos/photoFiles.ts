import { Directory, File, Paths } from "expo-file-system";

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

/** Removes the user's pictures that the app has on the phone's disk. */
export async function forgetPhotos(): Promise<void> {
  for (const name of folders) {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  }
}
