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

/** Where the packages leave what was taken, chosen from the album and made smaller. */
const folders = ["ImagePicker", "ImageManipulator"];

/** Removes the photographs that the app has on the phone's disk. */
export async function forgetPhotos(): Promise<void> {
  for (const name of folders) {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  }
}
