import { Directory, File, Paths } from "expo-file-system";

/** Documents on the device: each has a file of its own, which the system may clear away. */
export interface DocumentFiles {
  /** Completes with the file's path. */
  keep(name: string, bytes: Uint8Array): Promise<string>;
  readBase64(path: string): Promise<string>;
}

export const documentFiles: DocumentFiles = {
  async keep(name, bytes) {
    const folder = new Directory(Paths.cache, "documents");
    if (!folder.exists) folder.create({ intermediates: true });
    const file = new File(folder, name);
    file.create({ overwrite: true });
    file.write(bytes);
    return file.uri;
  },
  readBase64: (path) => new File(path).base64(),
};
