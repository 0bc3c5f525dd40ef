import { File, Paths } from "expo-file-system";

/** Downloads a package and completes with the path of its file. Reports the share received, from 0 to 100. */
export async function downloadApk(
  address: string,
  version: string,
  onProgress: (percent: number) => void,
): Promise<string> {
  let expected = 0;
  const file = new File(Paths.document, `qlo_releasev${version}_${Date.now()}.apk`);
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
    // The installer takes no address.
    return file.uri.replace(/^file:\/\//, "");
  } catch (error) {
    if (file.exists) file.delete();
    throw error;
  }
}
