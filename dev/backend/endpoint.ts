import type { HttpExchange } from "./HttpExchange";
import type { User } from "./world/User";
import type { World } from "./world/World";

/** A request, as an endpoint gets it. */
export interface Call {
  world: World;
  method: string;
  /** The query's values by key. If a key is repeated, only `query` has all its values. */
  params: Record<string, string>;
  query: URLSearchParams;
  body: Record<string, unknown>;
  token: string;
  /** The logged-in user. Without a valid session, reading this property rejects the request. */
  user: User;
  exchange: HttpExchange;
  /** This server's address, for links to its pictures and documents: `${origin}/files/…`. */
  origin: string;
  /** The endpoint can add headers for the reply here. */
  replyHeaders: Record<string, string>;
}

/** Answers a request. The returned value becomes the reply's `data`. */
export type Answer = (call: Call) => unknown;

/** Thrown to reject a request with an error code and a message for the user. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    readonly msg: string,
    readonly more: { level?: number; data?: unknown } = {},
  ) {
    super(msg);
  }
}

/** Returns the part of a list that the request's `pageNum` and `pageSize` select. */
export function pageOf<T>(items: T[], params: { pageNum?: string; pageSize?: string }, usualSize = 20): T[] {
  const size = Number(params.pageSize ?? usualSize);
  const start = (Number(params.pageNum ?? 1) - 1) * size;
  return items.slice(start, start + size);
}

export interface Endpoints {
  get(path: string, answer: Answer): void;
  post(path: string, answer: Answer): void;
}
