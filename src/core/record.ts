/**
 * Records are typed objects made from the back-end's JSON. One declaration gives a record's type, its reader and its
 * writer. Reading takes the declared fields and throws if a value has another type. A field whose key is missing or
 * null gets its default or stays unset.
 */

export type Json = null | boolean | number | string | Json[] | { [key: string]: Json };
export type JsonObject = { [key: string]: Json };

/** A value has another type than declared. The error names fields and types but no values, so that it can be logged. */
export class WrongKindError extends Error {
  constructor(
    readonly kind: string,
    readonly path = "",
  ) {
    super(`${path || "value"} is no ${kind}`);
  }

  inside(step: string): WrongKindError {
    return new WrongKindError(this.kind, this.path ? `${step}.${this.path}` : step);
  }
}

type Read<T> = (value: unknown) => T;
type Write<T> = (value: T) => unknown;

/** One field of a record: how its value is read and written, under which JSON keys, and its default. */
export class Field<T, Unset = undefined> {
  constructor(
    readonly read: Read<T>,
    readonly write: Write<T>,
    readonly options: {
      from?: string;
      to?: string;
      whenUnset?: () => T;
      leftOutWhenUnset?: boolean;
      isUnwritten?: boolean;
      isOfAppAlone?: boolean;
      /** Values of this JavaScript type are taken as they are, without `read`. */
      fits?: "string" | "number" | "boolean";
    } = {},
  ) {}

  /** Sets the value for a key that is missing or null. */
  or(value: T): Field<T, never> {
    return new Field<T, never>(this.read, this.write, {
      ...this.options,
      whenUnset: () => (Array.isArray(value) ? ([...value] as T) : value),
    });
  }

  /**
   * Reads the field from another JSON key than its name. It is written to that key too, unless `to` sets another one.
   */
  from(key: string): Field<T, Unset> {
    return this.with({ from: key, to: this.options.to ?? key });
  }

  /** Writes the field to another key than it is read from. */
  to(key: string): Field<T, Unset> {
    return this.with({ to: key });
  }

  /** Leaves the key out of the written JSON if the field is unset, instead of writing null. */
  leftOut(): Field<T, Unset> {
    return this.with({ leftOutWhenUnset: true });
  }

  unwritten(): Field<T, Unset> {
    return this.with({ isUnwritten: true });
  }

  /** For a field that only the app sets: it is neither read nor written. */
  ofAppAlone(): Field<T, Unset> {
    return this.with({ isOfAppAlone: true });
  }

  private with(options: Field<T>["options"]): Field<T, Unset> {
    return new Field<T, Unset>(this.read, this.write, { ...this.options, ...options });
  }
}

function plain<T>(kind: string, isOne: (value: unknown) => boolean, options?: Field<T>["options"]): Field<T> {
  return new Field<T>(
    (value) => {
      if (isOne(value)) return value as T;
      throw new WrongKindError(kind);
    },
    (value) => value,
    options,
  );
}

function ofType<T>(kind: string, fits: "string" | "number" | "boolean"): Field<T> {
  return plain<T>(kind, (value) => typeof value === fits, { fits });
}

export const text = ofType<string>("text", "string");
export const integer = plain<number>("integer", Number.isInteger);
/** Any number, whole or not. */
export const real = ofType<number>("number", "number");
export const truth = ofType<boolean>("truth value", "boolean");
export const jsonObject = plain<JsonObject>("object", isJsonObject);
export const anyValue = plain<Json>("value", () => true);
/** Any value, converted to a text. */
export const asText = new Field<string>(textOf, (value) => value);
/** An integer, or a text that begins with one. */
export const asInteger = new Field<number>(
  (value) => integer.read(typeof value === "string" ? Number.parseInt(value, 10) : value),
  integer.write,
);

export function list<T>(element: Field<T> | RecordType<T>): Field<T[]> {
  const { read, write } = element;
  return new Field<T[]>(
    (value) => {
      if (!Array.isArray(value)) throw new WrongKindError("list");
      const items: T[] = [];
      try {
        for (const item of value) items.push(read(item));
      } catch (error) {
        throw inside(String(items.length), error);
      }
      return items;
    },
    (value) => value.map(write),
  );
}

export function nested<T>(record: RecordType<T>): Field<T> {
  return new Field<T>(record.read, record.write);
}

// biome-ignore lint/suspicious/noExplicitAny: a record has fields of many types
type Fields = Record<string, Field<any, any>>;

type Value<F> = F extends Field<infer T, infer Unset> ? T | Unset : never;
type UnsetKeys<F extends Fields> = { [K in keyof F]: undefined extends Value<F[K]> ? K : never }[keyof F];
type Flat<T> = { [K in keyof T]: T[K] };
export type RecordValue<F extends Fields> = Flat<
  { [K in Exclude<keyof F, UnsetKeys<F>>]: Value<F[K]> } & { [K in UnsetKeys<F>]?: Value<F[K]> }
>;

export interface RecordType<T> {
  read(json: unknown): T;
  write(value: T): JsonObject;
}

/** The type of the records that `type` reads. */
export type RecordOf<R> = R extends RecordType<infer T> ? T : never;

/** Declares a record with these fields. The keys of the written JSON have the same order. */
export function record<F extends Fields>(fields: F): RecordType<RecordValue<F>> {
  const plan = Object.entries(fields)
    .filter(([, field]) => !field.options.isOfAppAlone)
    .map(([name, { read, write, options }]) => ({
      name,
      key: options.from ?? name,
      writtenKey: options.to ?? name,
      read,
      write,
      whenUnset: options.whenUnset,
      leftOutWhenUnset: options.leftOutWhenUnset,
      isUnwritten: options.isUnwritten,
      fits: options.fits,
    }));
  const writePlan = plan.filter((field) => !field.isUnwritten);

  return {
    read(json) {
      if (!isJsonObject(json)) throw new WrongKindError("object");
      const result: Record<string, unknown> = {};
      let key = "";
      try {
        for (const field of plan) {
          key = field.key;
          const value = json[key];
          if (typeof value === field.fits) result[field.name] = value;
          else if (value !== undefined && value !== null) result[field.name] = field.read(value);
          else if (field.whenUnset) result[field.name] = field.whenUnset();
        }
      } catch (error) {
        throw inside(key, error);
      }
      return result as RecordValue<F>;
    },
    write(value) {
      const json: Record<string, unknown> = {};
      for (const { name, writtenKey, write, leftOutWhenUnset } of writePlan) {
        const held = (value as Record<string, unknown>)[name];
        if (held !== undefined && held !== null) json[writtenKey] = write(held);
        else if (!leftOutWhenUnset) json[writtenKey] = null;
      }
      return json as JsonObject;
    },
  };
}

export function isJsonObject(value: unknown): value is JsonObject {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

function textOf(value: unknown): string {
  return typeof value === "string" ? value : JSON.stringify(value);
}

function inside(step: string, error: unknown): unknown {
  return error instanceof WrongKindError ? error.inside(step) : error;
}
