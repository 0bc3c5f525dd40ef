import { Directory, File, Paths } from "expo-file-system";
import * as SecureStore from "expo-secure-store";
import { fromBase64, toBase64 } from "../base64";

/** Where a box is stored: among the app's documents, or in the system's store for secrets. */
export type Safekeeping = "documents" | "secrets";

/** Stores the contents of each `Box`, so that they are there again at the next start of the app. */
export interface BoxFile {
  read(name: string): Promise<Uint8Array | null>;
  write(name: string, bytes: Uint8Array): void;
  /** Works on a full disk too, unlike `write`. */
  delete(name: string): Promise<void>;
}

const folder = new Directory(Paths.document, "boxes");
const keptFile = (name: string) => new File(folder, `${name}.box`);
const newFile = (name: string) => new File(folder, `${name}.new`);

/**
 * Writes a new file first, and then replaces the old one by it. If the app ends meanwhile, at least one of the two is
 * complete.
 */
const documents: BoxFile = {
  async read(name) {
    const file = [keptFile(name), newFile(name)].find(({ exists }) => exists);
    return file ? file.bytes() : null;
  },
  write(name, bytes) {
    folder.create({ intermediates: true, idempotent: true });
    const written = newFile(name);
    written.create({ overwrite: true });
    written.write(bytes);
    written.moveSync(keptFile(name), { overwrite: true });
  },
  async delete(name) {
    for (const file of [newFile(name), keptFile(name)]) if (file.exists) file.delete();
  },
};

/**
 * With this setting, iOS lets the app write secrets while the phone is locked, and doesn't restore them to another
 * phone from a backup.
 */
const mainKeychain = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/**
 * Android can lose the encryption key of a keychain, and then can't write to that keychain any more. In this case the
 * secrets are stored in this spare keychain, which has its own key.
 */
const spareKeychain = { ...mainKeychain, keychainService: "spare" };

const secrets: BoxFile = {
  async read(name) {
    for (const keychain of [mainKeychain, spareKeychain]) {
      // A text that can't be read is skipped. It isn't deleted, because it may be readable again later.
      const text = await SecureStore.getItemAsync(name, keychain).catch(() => null);
      if (text) return fromBase64(text);
    }
    return null;
  },
  write(name, bytes) {
    const text = toBase64(bytes);
    try {
      SecureStore.setItem(name, text, mainKeychain);
    } catch {
      SecureStore.setItem(name, text, spareKeychain);
      SecureStore.deleteItemAsync(name, mainKeychain);
    }
  },
  async delete(name) {
    for (const keychain of [mainKeychain, spareKeychain]) await SecureStore.deleteItemAsync(name, keychain);
  },
};

export const boxFiles: Record<Safekeeping, BoxFile> = { documents, secrets };
