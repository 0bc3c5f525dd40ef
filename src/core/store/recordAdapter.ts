import type { ByteReader, ByteWriter, StoredValue } from "./valueCodec";

export interface RecordAdapter<T extends object> {
  readonly typeId: number;
  read(reader: ByteReader): T;
  write(writer: ByteWriter, record: T): void;
}

/** A whole number such as 5 is stored as an integer in a "number" field, but as a real in a "real" field. */
type FieldKind = "integer" | "real" | "number" | "text" | "truth" | "texts";

interface KindTypes {
  integer: number;
  real: number;
  number: number;
  text: string;
  truth: boolean;
  texts: string[];
}

type RecordFields = Record<string, FieldKind>;
export type StoredRecord<F extends RecordFields> = { [K in keyof F]?: KindTypes[F[K]] };

const fits: Record<FieldKind, (value: StoredValue) => boolean> = {
  integer: (value) => Number.isInteger(value),
  real: (value) => typeof value === "number",
  number: (value) => typeof value === "number",
  text: (value) => typeof value === "string",
  truth: (value) => typeof value === "boolean",
  texts: (value) => Array.isArray(value) && value.every((element) => typeof element === "string"),
};

/**
 * Returns an adapter that writes a record as its number of fields, then each field's index and value. Stored records
 * rely on the indices, which follow the order of `fields`: add new fields at the end, and never move one.
 */
export function recordAdapter<F extends RecordFields>(typeId: number, fields: F): RecordAdapter<StoredRecord<F>> {
  const inOrder = Object.entries(fields);
  return {
    typeId,
    write(writer, record) {
      writer.writeByte(inOrder.length);
      inOrder.forEach(([name, kind], index) => {
        const value = record[name];
        writer.writeByte(index);
        if (kind === "real" && typeof value === "number") writer.writeReal(value);
        else if (kind === "integer" && typeof value === "number") writer.writeInteger(value);
        else writer.writeValue(value as StoredValue | undefined);
      });
    },
    read(reader) {
      const stored = new Map<number, StoredValue>();
      for (let left = reader.readByte(); left > 0; left--) {
        const index = reader.readByte();
        stored.set(index, reader.readValue());
      }
      const record: Record<string, StoredValue> = {};
      inOrder.forEach(([name, kind], index) => {
        const value = stored.get(index);
        if (value === undefined || value === null) return;
        if (!fits[kind](value)) throw new Error(`Field ${name} of a stored record is no ${kind}`);
        record[name] = value;
      });
      return record as StoredRecord<F>;
    },
  };
}
