import { File, Paths } from "expo-file-system";

const NAME = "qlo_releasev";
/** In bytes. The free space that a package and its installation need. */
const ROOM = 200_000_000;

let downloading: File | undefined;

/** Downloads a package, and reports the progress in percent. Completes with the path of the file. */
export async function downloadApk(
  address: string,
  version: string,
  onProgress: (percent: number) => void,
): Promise<string> {
  let expected = 0;
  const file = new File(Paths.document, `${NAME}${version}_${Date.now()}.apk`);
  downloading = file;
  try {
    await File.downloadFileAsync(address, file, {
      onProgress: ({ bytesWritten, totalBytes }) => {
        if (totalBytes <= 0) return;
        expected = totalBytes;
        onProgress((bytesWritten * 100) / totalBytes);
      },
    });
    if (file.size === 0 || (expected > 0 && file.size !== expected))
      throw new Error("A part of the package is missing");
    // The installer needs a path, not a `file://` address.
    return file.uri.replace(/^file:\/\//, "");
  } catch (error) {
    if (file.exists) file.delete();
    throw error;
  } finally {
    downloading = undefined;
  }
}

export function hasRoomForApk(): boolean {
  return Paths.availableDiskSpace > ROOM;
}

/** Deletes all packages, except for one that is being downloaded. */
export function deleteApks(): void {
  for (const file of Paths.document.list()) {
    if (file instanceof File && file.name.startsWith(NAME) && file.uri !== downloading?.uri) file.delete();
  }
}
