import { addresses } from "../config/addresses";
import { host, isAndroid } from "../host/host";
import { type NativeHttpRequest, type NativeReply, openEnvelope } from "../host/NativeHost";
import { debugPrint } from "../log";
import { type RecordOf, record, text, truth } from "../record";
import { readStoredRecord } from "../store/storedRecord";
import { pause } from "../time";
import { ApiError, ReplyCode, TIMED_OUT } from "./envelope";
import type { HttpReply, HttpRequest } from "./httpMessages";

/**
 * The "infosec" part of the remote configuration, as stored on the phone. Requests of `routable` endpoints go over the
 * phone's native HTTP stack if `urlsString` lists their path, unless `useAppClient` is true.
 */
export const InfosecConfigVO = record({
  useAppClient: truth.or(true),
  showCommunityTab: truth.or(false),
  urlsString: text.or(""),
});
export type InfosecConfigVO = RecordOf<typeof InfosecConfigVO>;

export function readInfosecConfig(): InfosecConfigVO | undefined {
  return readStoredRecord("qlo_baseConfig_infosec", InfosecConfigVO);
}

/** Whether `path` is listed. Paths are separated by commas, with or without blanks. */
function pathListed(paths: string, path: string): boolean {
  return paths.split(",").some((listed) => listed.trim() === path);
}

/** In milliseconds. If the native HTTP stack takes longer to say that it is ready, the app sends the request itself. */
const SAYS_READY_WITHIN = 3_000;

/** Whether a request goes over the native HTTP stack: its path must be listed, and the stack ready. */
export async function shouldRouteNative(path: string): Promise<boolean> {
  const config = readInfosecConfig();
  if (!config || config.useAppClient || !pathListed(config.urlsString, path)) return false;
  return isNativeHttpReady();
}

async function isNativeHttpReady(): Promise<boolean> {
  const reply = await Promise.race([ask("IMHttpInitResult"), pause(SAYS_READY_WITHIN)]);
  const ready = reply?.replyMap?.result === (isAndroid ? true : "0");
  debugPrint(`获取到的初始化结果为:${ready}`);
  return ready;
}

interface NativeRouteOptions {
  timeout: number;
  /** Called if the native stack declines the request. */
  sendByApp: () => Promise<HttpReply>;
}

/**
 * Sends a request over the native HTTP stack, or over the app's own client if the stack declines it. Completes with
 * `undefined` if the stack fails. After a timeout nothing is sent again, because the stack may have sent the request.
 */
export async function sendNative(
  { method, path, data, headers }: HttpRequest,
  loginName: string,
  { timeout, sendByApp }: NativeRouteOptions,
): Promise<HttpReply | undefined> {
  const answer = ask("IMMHttpRequest", {
    contentStr: addresses.nativeHttp + path,
    requestMap: data ?? null,
    headerMap: headers,
    requestList: [method.toLowerCase(), loginName],
  });
  const outcome = await Promise.race([answer.then((reply) => ({ reply })), pause(timeout)]);
  if (!outcome) throw new ApiError({ code: ReplyCode.noReply, message: TIMED_OUT });
  const { reply } = outcome;
  switch (reply?.result) {
    case "999999":
      return sendByApp();
    case "00000":
      return reply.replyMap
        ? { status: 200, headers: {}, body: reply.replyMap }
        : { status: 400, headers: {}, body: null };
    default:
      return undefined;
  }
}

async function ask(
  methodName: NativeHttpRequest["methodName"],
  request: Partial<NativeHttpRequest> = {},
): Promise<NativeReply | undefined> {
  const unset = { contentStr: null, requestMap: null, headerMap: null, requestList: null };
  try {
    return openEnvelope(await host.getMessageAsync({ methodName, ...unset, ...request }));
  } catch (error) {
    debugPrint(`${methodName}: ${(error as Error).message}`);
    return undefined;
  }
}
