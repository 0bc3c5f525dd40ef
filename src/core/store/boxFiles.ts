import { Directory, File, Paths } from "expo-file-system";
import * as SecureStore from "expo-secure-store";
import { fromBase64, toBase64 } from "../base64";
import type { Safekeeping } from "./Database";

/** Where the bytes of a box are kept between two starts. */
export interface BoxFile {
  read(name: string): Promise<Uint8Array | null>;
  write(name: string, bytes: Uint8Array): void;
  /** Takes no room. */
  delete(name: string): Promise<void>;
}

const folder = new Directory(Paths.document, "boxes");
const keptFile = (name: string) => new File(folder, `${name}.box`);
const newFile = (name: string) => new File(folder, `${name}.new`);

/** Written beside the old file, then put in its place: whenever the app ends, one of the two is whole. */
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

/** On iOS also while the phone is being locked, and never on another one that is given a backup of it. */
const keeping = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/** Android can lose the key of a keychain, which then takes nothing any more either. The spare one has its own key. */
const spare = { ...keeping, keychainService: "spare" };

const secrets: BoxFile = {
  async read(name) {
    for (const keychain of [keeping, spare]) {
      // Left where it is until there is something new to keep: it may only be unreadable for now.
      const text = await SecureStore.getItemAsync(name, keychain).catch(() => null);
      if (text) return fromBase64(text);
    }
    return null;
  },
  write(name, bytes) {
    const text = toBase64(bytes);
    try {
      SecureStore.setItem(name, text, keeping);
    } catch {
      SecureStore.setItem(name, text, spare);
      SecureStore.deleteItemAsync(name, keeping);
    }
  },
  async delete(name) {
    for (const keychain of [keeping, spare]) await SecureStore.deleteItemAsync(name, keychain);
  },
};

export const boxFiles: Record<Safekeeping, BoxFile> = { documents, secrets };
