import { Directory, File, Paths } from "expo-file-system";

export interface DocumentFiles {
  /** Stores a document, and completes with its path. */
  keep(name: string, bytes: Uint8Array): Promise<string>;
  readBase64(path: string): Promise<string>;
}

/** Keeps documents in the phone's cache. The system may delete them when space is short. */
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
