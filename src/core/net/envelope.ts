import { isJsonObject, type Json } from "../record";

/** A captcha that a request needs. */
export interface PassableCaptcha {
  /** Completes when the user has passed it, or when nothing goes on after it any more. */
  readonly isPassed: Promise<boolean>;
}

/** The envelope of every reply of the back-end. */
export interface ApiResponseVO {
  code: string;
  debug: string;
  msg: string;
  level: number;
  data?: Json;
  captcha?: PassableCaptcha;
  /** It was refused to a guest. Whoever had a login was told when that ended. */
  needsLogin?: boolean;
}

export const ReplyCode = {
  success: "00000",
  /** Made by the client: a refused status, an unreadable body, a failed native route. */
  unreadable: "-10000",
  /** Made by the client: no reply at all. */
  noReply: "N0000",
  sessionExpired: "A0230",
  sessionExpiredWithMessage: "A0231",
  captchaNeeded: "A0302",
} as const;

/** Whether the back-end says that the login has expired. */
export function saysExpired(code: string): boolean {
  return code === ReplyCode.sessionExpired || code === ReplyCode.sessionExpiredWithMessage;
}

/** What the user reads of it. */
export function expiredMessage(code: string, message: string): string {
  return code === ReplyCode.sessionExpired ? "你的登录状态已过期，请您重新登录" : message;
}

/** What a failure says when the client has waited long enough. */
export const TIMED_OUT = "响应超时，请稍后重试";

/** The one kind of failure with which calls to the back-end end. */
export class ApiError extends Error {
  readonly code!: string;
  readonly level?: number;
  readonly data?: unknown;
  readonly captcha?: PassableCaptcha;
  readonly needsLogin?: boolean;
  /** What couldn't be read. */
  override readonly cause?: unknown;

  constructor({
    message,
    ...fields
  }: Pick<ApiError, "code" | "message" | "level" | "data" | "captcha" | "needsLogin" | "cause">) {
    super(message);
    Object.assign(this, fields);
  }
}

export function clientEnvelope(msg: string): ApiResponseVO {
  return { code: ReplyCode.unreadable, debug: "", msg, level: 0 };
}

/** Reads a body, which is a JSON text or, from the native route, an object already. */
export function readEnvelope(body: unknown): ApiResponseVO {
  const json = typeof body === "string" && body.length > 0 ? JSON.parse(body) : (body ?? {});
  if (!isJsonObject(json)) throw new Error("The body is no object");
  return {
    code: typeof json.code === "string" ? json.code : ReplyCode.unreadable,
    debug: typeof json.debug === "string" ? json.debug : "",
    msg: typeof json.msg === "string" ? json.msg : "",
    level: Number.isInteger(json.level) ? (json.level as number) : 0,
    data: json.data,
  };
}
