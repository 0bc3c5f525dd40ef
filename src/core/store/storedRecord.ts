import { debugPrint } from "../log";
import { transferData } from "./preferences";

/** Reads and writes a value as JSON. Record types and `list` fields can be used for this. */
export interface StoredKind<T> {
  read(json: unknown): T;
  write(value: T): unknown;
}

/** Reads a record that is kept as JSON among the preferences. Returns `undefined` if there is no readable one. */
export function readStoredRecord<T>(key: string, kind: StoredKind<T>): T | undefined {
  const stored = transferData.read(key, "");
  if (!stored) return undefined;
  try {
    return kind.read(JSON.parse(stored));
  } catch (error) {
    debugPrint(`${key}: ${(error as Error).message}`);
    return undefined;
  }
}

export function storeRecord<T>(key: string, kind: StoredKind<T>, value: T): void {
  transferData.write(key, JSON.stringify(kind.write(value)));
}
