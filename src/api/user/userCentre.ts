import { addresses } from "@/core/config/addresses";
import { BaseApi, type CallOptions, type Endpoint, type ReplyReader } from "@/core/net/BaseApi";

const service = new BaseApi(addresses.userApi);

/** Options that only a few requests need. */
type Special<T> = Partial<Omit<Endpoint<T>, "method" | "path" | "reply">> & CallOptions;

/** Returns only the named values, in this order. Unset values are sent as null. */
export function fieldsOf<T extends object>(values: T, ...names: (keyof T)[]): Record<string, unknown> {
  return Object.fromEntries(names.map((name) => [name, values[name] ?? null]));
}

export function get<T>(path: string, reply: ReplyReader<T>, query?: object, special: Special<T> = {}): Promise<T> {
  return service.call({ method: "GET", path, reply, ...special }, query, special);
}

export function post<T>(path: string, reply: ReplyReader<T>, body?: object, special: Special<T> = {}): Promise<T> {
  return service.call({ method: "POST", path, reply, ...special }, body, special);
}
