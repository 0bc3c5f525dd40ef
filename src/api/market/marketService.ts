/*
 * Sends market requests through one shared service, which gives them the same base address and
 * failure message. Both functions return what the given reader makes of the reply.
 */
import { addresses } from "@/core/config/addresses";
import { BaseApi, type ReplyReader } from "@/core/net/BaseApi";

const service = new BaseApi(addresses.marketApi, "网络异常,请稍后重试");

export function get<T>(path: string, reply: ReplyReader<T>, query?: object): Promise<T> {
  return service.call({ method: "GET", path, reply }, query);
}

export function post<T>(path: string, reply: ReplyReader<T>, body: object): Promise<T> {
  return service.call({ method: "POST", path, reply }, body);
}
