import { fromBase64, toBase64 } from "../base64";
import type { BoxFile, Safekeeping } from "./boxFiles";

/** A browser is for development and tests only, so it keeps the secrets with the other boxes. */
const localStorageFile: BoxFile = {
  async read(name) {
    const text = localStorage.getItem(`box/${name}`);
    return text ? fromBase64(text) : null;
  },
  write(name, bytes) {
    localStorage.setItem(`box/${name}`, toBase64(bytes));
  },
  async delete(name) {
    localStorage.removeItem(`box/${name}`);
  },
};

export const boxFiles: Record<Safekeeping, BoxFile> = { documents: localStorageFile, secrets: localStorageFile };
