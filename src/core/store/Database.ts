import { boxFiles } from "./boxFiles";
import type { RecordAdapter } from "./recordAdapter";
import { ByteReader, ByteWriter, type StoredValue } from "./valueCodec";

/** Where a box lies: as a file among the app's documents, or in the system's store for secrets. */
export type Safekeeping = "documents" | "secrets";

interface Codec<T> {
  read(reader: ByteReader): T;
  write(writer: ByteWriter, value: T): void;
}

const plainValues: Codec<StoredValue> = {
  read: (reader) => reader.readValue(),
  write: (writer, value) => writer.writeValue(value),
};

/** A named box: texts as keys, held in memory and written whole right after each change. It stays open. */
export class Box<T> {
  private isAboutToSave = false;

  constructor(
    private readonly name: string,
    private readonly entries: Map<string, T>,
    private readonly save: (entries: Map<string, T>) => Promise<void>,
  ) {}

  get(key: string): T | undefined {
    return this.entries.get(key);
  }

  /** In ascending order, as are the values by their keys. */
  keys(): string[] {
    return [...this.entries.keys()].sort();
  }

  values(): T[] {
    return this.keys().map((key) => this.entries.get(key) as T);
  }

  put(key: string, value: T): void {
    if (typeof value !== "object" && this.entries.get(key) === value) return;
    this.entries.set(key, value);
    this.saveSoon();
  }

  delete(key: string): void {
    if (this.entries.delete(key)) this.saveSoon();
  }

  clear(): void {
    this.entries.clear();
    this.saveSoon();
  }

  /** Changes made in one go are written once. What can't be written, on a full disk, goes with the next change. */
  private async saveSoon(): Promise<void> {
    if (this.isAboutToSave) return;
    this.isAboutToSave = true;
    await undefined;
    this.isAboutToSave = false;
    try {
      await this.save(this.entries);
    } catch (error) {
      console.warn(`Box ${this.name} can't be written: ${error}`);
    }
  }
}

/** A database of named boxes. Typed boxes hold records, written by the adapter registered for their type id. */
export class Database {
  private adapters = new Map<number, RecordAdapter<object>>();
  private boxes = new Map<string, Promise<Box<unknown>>>();

  registerAdapter<T extends object>(adapter: RecordAdapter<T>): void {
    this.adapters.set(adapter.typeId, adapter as unknown as RecordAdapter<object>);
  }

  openBox(name: string): Promise<Box<StoredValue>> {
    return this.open(name, plainValues, "documents");
  }

  openTypedBox<T extends object>(
    name: string,
    adapter: RecordAdapter<T>,
    safekeeping: Safekeeping = "documents",
  ): Promise<Box<T>> {
    const codec: Codec<T> = {
      read: (reader) => {
        const typeId = reader.readByte();
        const registered = this.adapters.get(typeId);
        if (!registered) throw new Error(`No adapter for records of type ${typeId}`);
        return registered.read(reader) as T;
      },
      write: (writer, record) => {
        writer.writeByte(adapter.typeId);
        adapter.write(writer, record);
      },
    };
    return this.open(name, codec, safekeeping);
  }

  /** A box that is open already is given again; one that couldn't be read is tried again. */
  private open<T>(name: string, codec: Codec<T>, safekeeping: Safekeeping): Promise<Box<T>> {
    const known = this.boxes.get(name);
    if (known) return known as Promise<Box<T>>;
    const opening = this.read(name, codec, safekeeping);
    this.boxes.set(name, opening as Promise<Box<unknown>>);
    opening.catch(() => this.boxes.delete(name));
    return opening;
  }

  private async read<T>(name: string, codec: Codec<T>, safekeeping: Safekeeping): Promise<Box<T>> {
    const file = boxFiles[safekeeping];
    const bytes = await file.read(name);
    const entries = bytes ? readEntries(name, bytes, codec) : new Map<string, T>();
    return new Box(name, entries, async (current) => {
      // On a full disk there is no room even for an empty file: what was cleared would be back after the next start.
      if (current.size === 0) await file.delete(name);
      if (current.size > 0) file.write(name, writeEntries(current, codec));
    });
  }
}

/** Each entry follows its length, so that one that is damaged takes no other with it. */
function writeEntries<T>(entries: Map<string, T>, codec: Codec<T>): Uint8Array {
  const file = new ByteWriter();
  for (const [key, value] of entries) {
    file.writeMeasured(() => {
      file.writeText(key);
      codec.write(file, value);
    });
  }
  return file.take();
}

/** What can't be read is left out. */
function readEntries<T>(name: string, bytes: Uint8Array, codec: Codec<T>): Map<string, T> {
  const entries = new Map<string, T>();
  const tell = (error: unknown) => console.warn(`Box ${name} is damaged beside its ${entries.size} entries: ${error}`);
  const file = new ByteReader(bytes);
  try {
    while (!file.atEnd) {
      const entry = new ByteReader(file.readBytes());
      try {
        entries.set(entry.readText(), codec.read(entry));
      } catch (error) {
        tell(error);
      }
    }
  } catch (error) {
    tell(error);
  }
  return entries;
}

export const database = new Database();
