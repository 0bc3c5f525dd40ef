import { SharedObject } from "./expo-modules-core";
import type { NativeCode } from "./NativeCode";

const DOCUMENTS = "file:///data/files";
const CACHE = "file:///data/cache";

export const expoFileSystem: NativeCode = ({ disk: { files }, clock }) => {
  const withoutSlash = (address: string) => address.replace(/\/$/, "");
  for (const folder of [DOCUMENTS, CACHE]) files.set(folder, "folder");

  class Entry extends SharedObject {
    constructor(public uri: string) {
      super();
    }
    protected get path(): string {
      return withoutSlash(this.uri);
    }
    validatePath() {}
    /** The path of this file or folder, and the paths of everything in the folder. */
    protected get whole(): string[] {
      return [...files.keys()].filter((path) => path === this.path || path.startsWith(`${this.path}/`));
    }
    delete() {
      if (this.whole.length === 0) throw new Error(`${this.uri} does not exist`);
      for (const path of this.whole) files.delete(path);
    }
  }

  class FileSystemFile extends Entry {
    get content(): Uint8Array | undefined {
      const content = files.get(this.path);
      return content === "folder" ? undefined : content;
    }
    get exists() {
      return this.content !== undefined;
    }
    get size() {
      return this.content?.length ?? null;
    }
    create({ overwrite = false, intermediates = false } = {}) {
      const folder = this.path.replace(/\/[^/]*$/, "");
      if (this.exists && !overwrite) throw new Error(`${this.uri} already exists`);
      if (!files.has(folder) && !intermediates) throw new Error(`No such folder: ${folder}`);
      files.set(folder, "folder");
      files.set(this.path, new Uint8Array(0));
    }
    write(content: string | Uint8Array, { encoding = "utf8" }: { encoding?: BufferEncoding } = {}) {
      const bytes = typeof content === "string" ? Buffer.from(content, encoding) : content;
      files.set(this.path, Uint8Array.from(bytes));
    }
    bytesSync() {
      if (!this.content) throw new Error(`${this.uri} does not exist`);
      return this.content;
    }
    async bytes() {
      return this.bytesSync();
    }
    async text() {
      return Buffer.from(this.bytesSync()).toString("utf8");
    }
    async base64() {
      return Buffer.from(this.bytesSync()).toString("base64");
    }
    moveSync(target: Entry, { overwrite = false } = {}) {
      const place = withoutSlash(target.uri);
      if (files.has(place) && !overwrite) throw new Error(`${target.uri} already exists`);
      files.set(place, this.bytesSync());
      files.delete(this.path);
      this.uri = target.uri;
    }
  }

  class FileSystemDirectory extends Entry {
    get exists() {
      return this.whole.length > 0 && !(files.get(this.path) instanceof Uint8Array);
    }
    create({ idempotent = false } = {}) {
      if (this.exists && !idempotent) throw new Error(`${this.uri} already exists`);
      files.set(this.path, "folder");
    }
    listAsRecords() {
      const inside = [...files].filter(([path]) => path.replace(/\/[^/]*$/, "") === this.path);
      return inside.map(([uri, content]) => ({ uri, isDirectory: content === "folder" }));
    }
  }

  async function fetched(address: string): Promise<Uint8Array> {
    const response = await fetch(address);
    if (!response.ok) throw new Error(`response has status: ${response.status}`);
    return new Uint8Array(await response.arrayBuffer());
  }

  return {
    FileSystem: {
      documentDirectory: `${DOCUMENTS}/`,
      cacheDirectory: `${CACHE}/`,
      bundleDirectory: "asset://",
      FileSystemFile,
      FileSystemDirectory,
      FileSystemFileHandle: class {},
      FileSystemWatcher: class extends SharedObject {},
      FileSystemUploadTask: class extends SharedObject {},
      FileSystemDownloadTask: class extends SharedObject {},
      async downloadFileAsync(address: string, target: Entry, { idempotent = false } = {}) {
        const name = address
          .replace(/[?#].*/, "")
          .split("/")
          .at(-1);
        const isFolder = target instanceof FileSystemDirectory;
        const place = isFolder ? `${withoutSlash(target.uri)}/${name}` : target.uri;
        if (files.has(place) && !idempotent) throw new Error(`${place} already exists`);
        files.set(place, await clock.hold(fetched(address)));
        return place;
      },
    },
  };
};
