import { debugPrint } from "../log";
import { type Json, type JsonObject, list, type RecordType } from "../record";
import { reported } from "../reportFailure";
import { sessionStore } from "../store/SessionStore";
import { ApiHttpClient } from "./ApiHttpClient";
import { ApiError, type ApiResponseVO, clientEnvelope, ReplyCode, readEnvelope } from "./envelope";
import type { HttpReply, HttpRequest } from "./httpMessages";
import { endExpiredSession, isStillCurrent, type RequestContext, sendWithRetries } from "./RequestContext";
import { OptionsType, RequestHeaders } from "./RequestHeaders";

/** How a call's result is read from the reply: from its data, or from the envelope if there may be no data. */
export type ReplyReader<T> = { fromData: (data: Json) => T } | EnvelopeReader<T>;

interface EnvelopeReader<T> {
  fromEnvelope: (envelope: ApiResponseVO) => T;
  needsData?: boolean;
}

/** One endpoint of the back-end, with all that its requests have in common. */
export interface Endpoint<T> {
  method: "GET" | "POST";
  path: string;
  reply: ReplyReader<T>;
  /** Reply codes that count as a success, in addition to "00000". */
  successCodes?: string[];
  /** The message of a failure if the reply has none. */
  message?: string;
  /** Whether a request may go over the phone's native HTTP stack. */
  routable?: boolean;
  /** Whether the `ApiError` of a failure contains the reply's `data` instead of its `level`. */
  failsWithData?: boolean;
  /**
   * Whether a request fails if it needs a captcha, instead of waiting for it. Set for orders and for all other changes
   * that the trade service makes, because the user has to confirm them again.
   */
  leavesCaptcha?: boolean;
}

export interface CallOptions {
  /** Sent in place of the session's token, with this request only. */
  authorization?: string;
  requestId?: string;
  /** Only used by the phone's native HTTP stack. By default the login name of the logged-in user. */
  loginName?: string;
}

export function recordReply<T>(type: RecordType<T>): ReplyReader<T> {
  return { fromData: type.read };
}

export function listReply<T>(type: RecordType<T>): ReplyReader<T[]> {
  return { fromData: list(type).read };
}

/** Reads a list. If the reply has no data, the list is empty. */
export function optionalListReply<T>(type: RecordType<T>): ReplyReader<T[]> {
  return { fromEnvelope: ({ data }) => list(type).read(data ?? []) };
}

/** For requests whose reply contains nothing of interest. */
export const successReply: EnvelopeReader<"success"> = { fromEnvelope: () => "success" };
export const envelopeReply: EnvelopeReader<ApiResponseVO> = { fromEnvelope: (envelope) => envelope };

/** Makes a reply count as a success only if it has data. */
export function withData<T>(reply: EnvelopeReader<T>): EnvelopeReader<T> {
  return { ...reply, needsData: true };
}

/** Sends the requests to one service of the back-end and reads their replies. Only `CallbackApi` works without it. */
export class BaseApi {
  private readonly client: ApiHttpClient;

  constructor(
    baseAddress: string,
    private readonly defaultMessage = "请求网络失败，请稍后重试",
  ) {
    this.client = new ApiHttpClient(baseAddress);
  }

  /** Completes with what `endpoint.reply` reads, or rejects with an `ApiError`. */
  call<T>(endpoint: Endpoint<T>, data?: object, options: CallOptions = {}): Promise<T> {
    return this.send(endpoint, (context) => this.exchange(endpoint, data, options, context));
  }

  uploadForm<T>(endpoint: Endpoint<T>, form: FormData): Promise<T> {
    return this.send(endpoint, ({ captcha }) => {
      const headers = RequestHeaders.build(OptionsType.DOLOGIN, { ticket: captcha?.ticket });
      return this.client.upload(endpoint.path, form, headers);
    });
  }

  private send<T>(endpoint: Endpoint<T>, exchange: (context: RequestContext) => Promise<HttpReply>): Promise<T> {
    const parsed = async (context: RequestContext) => this.parseResponse(await exchange(context), context);
    return reported(
      endpoint.path,
      sendWithRetries(parsed, endpoint).then((answer) => this.read(endpoint, answer)),
    );
  }

  private exchange<T>(
    endpoint: Endpoint<T>,
    data: object | undefined,
    { requestId, authorization, loginName = sessionStore.user?.loginName ?? "" }: CallOptions,
    { captcha }: RequestContext,
  ): Promise<HttpReply> {
    const headers = RequestHeaders.build(OptionsType.DOLOGIN, { requestId, ticket: captcha?.ticket });
    if (authorization !== undefined) headers.Authorization = authorization;
    const request: HttpRequest = {
      method: endpoint.method,
      path: endpoint.path,
      data: data && (data as JsonObject),
      headers,
    };
    return endpoint.routable ? this.client.sendRouted(request, loginName) : this.client.send(request);
  }

  /** Never throws. A reply that can't be read becomes an envelope with the code `ReplyCode.unreadable`. */
  parseResponse(reply: HttpReply, context: RequestContext): ApiResponseVO {
    if (reply.status !== 200 && reply.status !== 201) return clientEnvelope("请求状态异常");
    adoptToken(reply.headers, context);
    try {
      return endExpiredSession(readEnvelope(reply.body), context);
    } catch {
      debugPrint("parseResponse() error: 数据解析异常");
      return clientEnvelope("数据解析异常");
    }
  }

  private read<T>(endpoint: Endpoint<T>, envelope: ApiResponseVO): T {
    if (isSuccess(endpoint, envelope)) return readReply(endpoint, envelope);
    const { code, level, msg, data, captcha, needsLogin } = envelope;
    const message = msg || endpoint.message || this.defaultMessage;
    throw new ApiError({ code, message, captcha, needsLogin, ...(endpoint.failsWithData ? { data } : { level }) });
  }
}

/** Stores the newer session token that a reply may bring. If the header "x-authtype" is "1", the token is ignored. */
function adoptToken(headers: HttpReply["headers"], context: RequestContext): void {
  const token = headers.authorization;
  const isNew = token && token !== sessionStore.token && headers["x-authtype"] !== "1";
  if (isNew && isStillCurrent(context)) sessionStore.refreshToken(token);
}

/** Whether the reply is a success and has the data that it needs. */
function isSuccess<T>({ reply, successCodes = [] }: Endpoint<T>, { code, data }: ApiResponseVO): boolean {
  const needsData = "fromData" in reply || reply.needsData;
  const hasData = data !== undefined && data !== null;
  return (code === ReplyCode.success || successCodes.includes(code)) && (hasData || !needsData);
}

/** Reads a successful reply. The native HTTP stack may return its data as a JSON text. */
function readReply<T>({ reply, routable }: Endpoint<T>, envelope: ApiResponseVO): T {
  try {
    if ("fromEnvelope" in reply) return reply.fromEnvelope(envelope);
    const data = envelope.data as Json;
    return reply.fromData(routable && typeof data === "string" ? JSON.parse(data) : data);
  } catch (cause) {
    throw new ApiError({ code: ReplyCode.unreadable, message: "数据解析异常", level: 0, cause });
  }
}
