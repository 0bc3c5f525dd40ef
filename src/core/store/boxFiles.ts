import { Directory, File, Paths } from "expo-file-system";
import * as SecureStore from "expo-secure-store";
import { fromBase64, toBase64 } from "../base64";
import type { Safekeeping } from "./Database";

/** Where the bytes of a box are kept between two starts. */
export interface BoxFile {
  read(name: string): Promise<Uint8Array | null>;
  write(name: string, bytes: Uint8Array): void;
}

const documents: BoxFile = {
  async read(name) {
    const file = new File(Paths.document, "boxes", `${name}.box`);
    return file.exists ? file.bytes() : null;
  },
  /** Written beside the old file and then put in its place, so that a crash leaves one of the two whole. */
  write(name, bytes) {
    const folder = new Directory(Paths.document, "boxes");
    if (!folder.exists) folder.create({ intermediates: true });
    const written = new File(folder, `${name}.new`);
    if (written.exists) written.delete();
    written.create();
    written.write(bytes);
    const kept = new File(folder, `${name}.box`);
    if (kept.exists) kept.delete();
    written.move(kept);
  },
};

const secrets: BoxFile = {
  async read(name) {
    const text = await SecureStore.getItemAsync(name);
    return text ? fromBase64(text) : null;
  },
  write(name, bytes) {
    SecureStore.setItem(name, toBase64(bytes));
  },
};

export const boxFiles: Record<Safekeeping, BoxFile> = { documents, secrets };
