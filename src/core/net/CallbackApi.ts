import { AppVersionInfo } from "../device/identity";
import type { JsonObject } from "../record";
import { sessionStore } from "../store/SessionStore";
import { ApiHttpClient } from "./ApiHttpClient";
import { ApiError, type ApiResponseVO, clientEnvelope, ReplyCode, readEnvelope } from "./envelope";
import type { HttpReply } from "./httpMessages";
import { endExpiredSession, isStillCurrent, type RequestContext, sendWithRetries } from "./RequestContext";
import { CAPTCHA_HEADER, deviceText, type HeaderMap, RequestHeaders } from "./RequestHeaders";

const TIME_OUT = 30_000;

const client = new ApiHttpClient("", TIME_OUT);

const CallbackHttpClient = {
  post: (address: string, body: JsonObject, headers: HeaderMap) =>
    client.exchange({ method: "POST", path: address, data: body, headers }),
};

export interface Callbacks {
  onSuccess(envelope: ApiResponseVO): void;
  onError(error: ApiError): void;
}

/**
 * Sends requests and passes their outcome to callbacks. The requests have other headers than those of `BaseApi`, and
 * the replies bring new session tokens in another header.
 */
export const CallbackApi = {
  /** Calls exactly one of the two callbacks. */
  async post(address: string, body: JsonObject, { onSuccess, onError }: Callbacks): Promise<void> {
    const envelope = await exchange(address, body);
    if (envelope instanceof ApiError) return onError(envelope);
    const { code, msg: message, captcha, needsLogin } = envelope;
    if (code === ReplyCode.success) onSuccess(envelope);
    else onError(new ApiError({ code, message, captcha, needsLogin }));
  },

  /**
   * Like `RequestHeaders.build`, but without a request id, and without the device id, IP address and UUID in
   * "X-Device".
   */
  async buildHeaders(ticket = ""): Promise<HeaderMap> {
    await AppVersionInfo.load();
    return {
      "Content-Type": "application/json",
      Authorization: sessionStore.token ?? "",
      "X-timestamp": String(RequestHeaders.nowMillis()),
      "X-auth2": "",
      "X-sign": "",
      "X-Device": deviceText({ withDeviceId: false }),
      "api-version": "1",
      ...(ticket && { [CAPTCHA_HEADER]: ticket }),
    };
  },
};

async function exchange(address: string, body: JsonObject): Promise<ApiResponseVO | ApiError> {
  try {
    return await sendWithRetries(async (context) => {
      const headers = await CallbackApi.buildHeaders(context.captcha?.ticket);
      return parseResponse(await CallbackHttpClient.post(address, body, headers), context);
    });
  } catch (error) {
    return error as ApiError;
  }
}

function parseResponse({ headers, body }: HttpReply, context: RequestContext): ApiResponseVO {
  if (isStillCurrent(context)) adoptToken(headers);
  try {
    return endExpiredSession(readEnvelope(body), context);
  } catch {
    return clientEnvelope("数据解析异常");
  }
}

/**
 * Stores the newer session token that a reply may bring. Unlike in `BaseApi`, the token's header is "authentication",
 * and the header "x-authtype" must be there and be empty or "1".
 */
function adoptToken({ authentication: token, "x-authtype": type }: HttpReply["headers"]): void {
  if (token && (type === "" || type === "1")) sessionStore.refreshToken(token);
}
