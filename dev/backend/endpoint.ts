import type { HttpExchange } from "./HttpExchange";
import type { User } from "./world/User";
import type { World } from "./world/World";

/** What an endpoint knows of the request that it answers. */
export interface Call {
  world: World;
  method: string;
  /** Repeated query keys keep their last value; `query` has them all. */
  params: Record<string, string>;
  query: URLSearchParams;
  body: Record<string, unknown>;
  token: string;
  /** The logged-in user. Asking for one without a valid session refuses the request. */
  user: User;
  exchange: HttpExchange;
  /** The address of this server, for pictures and documents: `${origin}/files/…`. */
  origin: string;
  /** Sent beside the usual headers of the reply. */
  replyHeaders: Record<string, string>;
}

/** What an endpoint returns becomes the reply's data. */
export type Answer = (call: Call) => unknown;

/** A reply with another code than success. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    readonly msg: string,
    readonly more: { level?: number; data?: unknown } = {},
  ) {
    super(msg);
  }
}

/** The page of a list that a request asks for. */
export function pageOf<T>(items: T[], params: { pageNum?: string; pageSize?: string }, usualSize = 20): T[] {
  const size = Number(params.pageSize ?? usualSize);
  const start = (Number(params.pageNum ?? 1) - 1) * size;
  return items.slice(start, start + size);
}

export interface Endpoints {
  get(path: string, answer: Answer): void;
  post(path: string, answer: Answer): void;
}
