import { addresses } from "@/core/config/addresses";
import { BaseApi, type Endpoint, type ReplyReader } from "@/core/net/BaseApi";

type Values = Record<string, unknown>;

const service = new BaseApi(addresses.tradeApi, "网络异常,请稍后重试");

/** The back-end wants every key of a body; what isn't known is null. */
function complete(body: Values): Values {
  return Object.fromEntries(Object.entries(body).map(([key, value]) => [key, value ?? null]));
}

export function get<T>(path: string, reply: ReplyReader<T>, query: Values, options?: { routable: true }): Promise<T> {
  return service.call({ method: "GET", path, reply, needsFreshAnswer: true, ...options }, query);
}

/** A question that takes a body. */
export function ask<T>(path: string, reply: ReplyReader<T>, body: Values, requestId?: string): Promise<T> {
  return service.call({ method: "POST", path, reply, needsFreshAnswer: true }, complete(body), { requestId });
}

/** A request that changes something. Its failure carries the reply's data, which says what is still asked for. */
export function submit<T>(
  path: string,
  reply: ReplyReader<T>,
  body: Values,
  options?: Pick<Endpoint<T>, "routable" | "message">,
): Promise<T> {
  return service.call(
    { method: "POST", path, reply, failsWithData: true, needsFreshAnswer: true, ...options },
    complete(body),
  );
}

/** For submissions that may go over the host's own HTTP stack. */
export const routed = { routable: true, message: "请求网络失败，请稍后重试" };
