import type { JsonObject } from "../record";
import type { HeaderMap } from "./RequestHeaders";

export interface HttpReply {
  status: number;
  /** The names are in lower case. */
  headers: Record<string, string | undefined>;
  body: unknown;
}

export interface HttpRequest {
  method: "GET" | "POST";
  /** The path after the client's base address. A slash at its beginning makes no difference. */
  path: string;
  /** The query of a GET, the JSON body of a POST. */
  data?: JsonObject;
  headers: HeaderMap;
}
