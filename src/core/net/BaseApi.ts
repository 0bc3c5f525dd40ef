import { debugPrint } from "../log";
import { type Json, type JsonObject, list, type RecordType } from "../record";
import { reported } from "../reportFailure";
import { sessionStore } from "../store/SessionStore";
import { ApiHttpClient } from "./ApiHttpClient";
import { takeKnownAnswer } from "./captcha";
import { ApiError, type ApiResponseVO, clientEnvelope, ReplyCode, readEnvelope } from "./envelope";
import type { HttpReply, HttpRequest } from "./httpMessages";
import { actOn, contextOf, isRefusedForOldToken, isStillCurrent, type RequestContext } from "./RequestContext";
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
   * Whether the request is always sent again when its action is repeated after a captcha. Otherwise the app may use the
   * earlier reply, which would be dangerous for data on which the user's money depends.
   */
  needsFreshAnswer?: boolean;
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
    return reported(endpoint.path, this.send(endpoint, data, options));
  }

  uploadForm<T>(endpoint: Endpoint<T>, form: FormData): Promise<T> {
    return reported(endpoint.path, this.sendForm(endpoint, form));
  }

  private async send<T>(
    endpoint: Endpoint<T>,
    data: object | undefined,
    options: CallOptions,
    isRepeated = false,
  ): Promise<T> {
    const { path, needsFreshAnswer } = endpoint;
    const context = contextOf(path, data, { isRepeated, needsFreshAnswer, authorization: options.authorization });
    const known = takeKnownAnswer(context);
    if (known) return this.read(endpoint, known);
    const envelope = this.parseResponse(await this.exchange(endpoint, data, options, context), context);
    if (isRefusedForOldToken(envelope, context)) return this.send(endpoint, data, options, true);
    return this.read(endpoint, envelope);
  }

  private exchange<T>(
    endpoint: Endpoint<T>,
    data: object | undefined,
    { requestId, authorization, loginName = sessionStore.user?.loginName ?? "" }: CallOptions,
    context: RequestContext,
  ): Promise<HttpReply> {
    const headers = RequestHeaders.build(OptionsType.DOLOGIN, { requestId, ticket: context.captcha?.ticket });
    if (authorization !== undefined) headers.Authorization = authorization;
    const request: HttpRequest = {
      method: endpoint.method,
      path: endpoint.path,
      data: data && (data as JsonObject),
      headers,
    };
    return endpoint.routable ? this.client.sendRouted(request, loginName) : this.client.send(request);
  }

  private async sendForm<T>(endpoint: Endpoint<T>, form: FormData, isRepeated = false): Promise<T> {
    const context = contextOf(endpoint.path, undefined, { isRepeated });
    const headers = RequestHeaders.build(OptionsType.DOLOGIN, { ticket: context.captcha?.ticket });
    const envelope = this.parseResponse(await this.client.upload(endpoint.path, form, headers), context);
    if (isRefusedForOldToken(envelope, context)) return this.sendForm(endpoint, form, true);
    return this.read(endpoint, envelope);
  }

  /** Never throws. A reply that can't be read becomes an envelope with the code `ReplyCode.unreadable`. */
  parseResponse(reply: HttpReply, context: RequestContext): ApiResponseVO {
    if (reply.status !== 200 && reply.status !== 201) return clientEnvelope("请求状态异常");
    adoptToken(reply.headers, context);
    try {
      return actOn(readEnvelope(reply.body), context);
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
