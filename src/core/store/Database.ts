import { boxFiles, type Safekeeping } from "./boxFiles";
import type { RecordAdapter } from "./recordAdapter";
import { ByteReader, ByteWriter, type StoredValue } from "./valueCodec";

interface Codec<T> {
  read(reader: ByteReader): T;
  write(writer: ByteWriter, value: T): void;
}

const plainValues: Codec<StoredValue> = {
  read: (reader) => reader.readValue(),
  write: (writer, value) => writer.writeValue(value),
};

/** A named store of values by their keys. It is held in memory, and written as a whole after each change. */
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

  /** In ascending order. `values` follows the same order. */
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

  /**
   * Writes all changes together that are made at the same moment. If writing fails, as on a full disk, the next change
   * tries again.
   */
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

/**
 * A database of named boxes. Typed boxes hold records, which can be read only if the adapter for their type id is
 * registered.
 */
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

  /** Opens each box once. A box that couldn't be read is read again at the next call. */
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
      // An empty box has no file. On a full disk not even an empty file could be written, and the cleared values would
      // be back after the next start.
      if (current.size === 0) await file.delete(name);
      if (current.size > 0) file.write(name, writeEntries(current, codec));
    });
  }
}

/** Writes each entry's length before it, so that the entries after a damaged one can still be read. */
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

/** Returns the entries of a box from its file, without those that can't be read. */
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
