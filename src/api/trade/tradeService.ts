import { addresses } from "@/core/config/addresses";
import { BaseApi, type Endpoint, type ReplyReader } from "@/core/net/BaseApi";

type Values = Record<string, unknown>;

const service = new BaseApi(addresses.tradeApi, "网络异常,请稍后重试");

/** The back-end expects all keys in a body. Unknown values are sent as null. */
function complete(body: Values): Values {
  return Object.fromEntries(Object.entries(body).map(([key, value]) => [key, value ?? null]));
}

export function get<T>(path: string, reply: ReplyReader<T>, query: Values, options?: { routable: true }): Promise<T> {
  return service.call({ method: "GET", path, reply, ...options }, query);
}

/** Loads data with a POST request, because the request needs a body. */
export function ask<T>(path: string, reply: ReplyReader<T>, body: Values, requestId?: string): Promise<T> {
  return service.call({ method: "POST", path, reply }, complete(body), { requestId });
}

/**
 * Sends a request that changes something. The error of a refusal contains the reply's data, which says what is still
 * missing, such as an SMS code.
 */
export function submit<T>(
  path: string,
  reply: ReplyReader<T>,
  body: Values,
  options?: Pick<Endpoint<T>, "routable" | "message">,
): Promise<T> {
  return service.call(
    { method: "POST", path, reply, failsWithData: true, leavesCaptcha: true, ...options },
    complete(body),
  );
}

/** Options for requests that may go over the phone's native HTTP stack. */
export const routed = { routable: true, message: "请求网络失败，请稍后重试" };
