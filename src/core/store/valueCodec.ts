/**
 * How the database writes single values: one byte for the kind, then the value. Integers and reals have kinds of their
 * own, but are read in the same way.
 */

export type StoredValue = null | boolean | number | string | StoredValue[] | { [key: string]: StoredValue };

const Kind = { absent: 0, false: 1, true: 2, integer: 3, real: 4, text: 5, list: 6, map: 7 } as const;

export const NOT_ENOUGH_BYTES = "Not enough bytes available.";

const encoder = new TextEncoder();
const decoder = new TextDecoder();

export class ByteWriter {
  private bytes = new Uint8Array(256);
  private length = 0;

  writeByte(byte: number): void {
    this.room(1);
    this.bytes[this.length++] = byte;
  }

  writeInteger(value: number): void {
    this.writeNumber(Kind.integer, value);
  }

  writeReal(value: number): void {
    this.writeNumber(Kind.real, value);
  }

  writeValue(value: StoredValue | undefined): void {
    if (value === null || value === undefined) this.writeByte(Kind.absent);
    else if (typeof value === "boolean") this.writeByte(value ? Kind.true : Kind.false);
    else if (typeof value === "number") this.writeNumber(Number.isInteger(value) ? Kind.integer : Kind.real, value);
    else if (typeof value === "string") {
      this.writeByte(Kind.text);
      this.writeText(value);
    } else if (Array.isArray(value)) {
      this.writeByte(Kind.list);
      this.writeLength(value.length);
      for (const element of value) this.writeValue(element);
    } else {
      const entries = Object.entries(value);
      this.writeByte(Kind.map);
      this.writeLength(entries.length);
      for (const [key, element] of entries) {
        this.writeText(key);
        this.writeValue(element);
      }
    }
  }

  writeText(text: string): void {
    const encoded = encoder.encode(text);
    this.writeLength(encoded.length);
    this.room(encoded.length);
    this.bytes.set(encoded, this.length);
    this.length += encoded.length;
  }

  /** Writes the number of bytes that `write` adds, and then these bytes. */
  writeMeasured(write: () => void): void {
    const start = this.length;
    this.writeLength(0);
    write();
    new DataView(this.bytes.buffer).setUint32(start, this.length - start - 4, true);
  }

  writeLength(length: number): void {
    this.room(4);
    new DataView(this.bytes.buffer).setUint32(this.length, length, true);
    this.length += 4;
  }

  take(): Uint8Array {
    return this.bytes.slice(0, this.length);
  }

  private writeNumber(kind: number, value: number): void {
    this.room(9);
    this.bytes[this.length] = kind;
    new DataView(this.bytes.buffer).setFloat64(this.length + 1, value, true);
    this.length += 9;
  }

  private room(more: number): void {
    if (this.length + more <= this.bytes.length) return;
    const larger = new Uint8Array(Math.max(this.bytes.length * 2, this.length + more));
    larger.set(this.bytes);
    this.bytes = larger;
  }
}

export class ByteReader {
  private position = 0;

  constructor(private readonly bytes: Uint8Array) {}

  get atEnd(): boolean {
    return this.position >= this.bytes.length;
  }

  readByte(): number {
    return this.bytes[this.advance(1)] as number;
  }

  readValue(): StoredValue {
    const kind = this.readByte();
    switch (kind) {
      case Kind.absent:
        return null;
      case Kind.false:
        return false;
      case Kind.true:
        return true;
      case Kind.integer:
      case Kind.real:
        return this.view(8).getFloat64(0, true);
      case Kind.text:
        return this.readText();
      case Kind.list:
        return Array.from({ length: this.readLength() }, () => this.readValue());
      case Kind.map: {
        const map: { [key: string]: StoredValue } = {};
        for (let left = this.readLength(); left > 0; left--) {
          const key = this.readText();
          map[key] = this.readValue();
        }
        return map;
      }
      default:
        throw new Error(`Unknown kind of value: ${kind}`);
    }
  }

  readText(): string {
    return decoder.decode(this.readBytes());
  }

  readBytes(): Uint8Array {
    const length = this.readLength();
    const start = this.advance(length);
    return this.bytes.subarray(start, start + length);
  }

  readLength(): number {
    return this.view(4).getUint32(0, true);
  }

  private view(length: number): DataView {
    const start = this.advance(length);
    return new DataView(this.bytes.buffer, this.bytes.byteOffset + start, length);
  }

  private advance(length: number): number {
    const start = this.position;
    if (start + length > this.bytes.length) throw new Error(NOT_ENOUGH_BYTES);
    this.position = start + length;
    return start;
  }
}
