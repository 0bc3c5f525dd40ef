import { isJsonObject, type Json } from "../record";

/** A captcha that the user must pass before a request is accepted. */
export interface PassableCaptcha {
  /** Completes with whether the user has passed the captcha. False if it was given up. */
  readonly isPassed: Promise<boolean>;
}

/** The envelope in which the back-end sends every reply. */
export interface ApiResponseVO {
  code: string;
  debug: string;
  msg: string;
  level: number;
  data?: Json;
  captcha?: PassableCaptcha;
  /**
   * Whether the request was refused because nobody is logged in. Not set on the reply that tells that the user's
   * session has expired.
   */
  needsLogin?: boolean;
}

export const ReplyCode = {
  success: "00000",
  /** Set by the app for an unreadable body, a status such as 204, or a failure of the native HTTP stack. */
  unreadable: "-10000",
  /** Set by the app if no reply has come, or one with an error status such as 500. */
  noReply: "N0000",
  sessionExpired: "A0230",
  sessionExpiredWithMessage: "A0231",
  captchaNeeded: "A0302",
} as const;

/** Whether the back-end says that the login has expired. */
export function saysExpired(code: string): boolean {
  return code === ReplyCode.sessionExpired || code === ReplyCode.sessionExpiredWithMessage;
}

/** The message that tells the user that their login has expired. */
export function expiredMessage(code: string, message: string): string {
  return code === ReplyCode.sessionExpired ? "你的登录状态已过期，请您重新登录" : message;
}

/** The message of a request that has timed out. */
export const TIMED_OUT = "响应超时，请稍后重试";

/** The error of every failed request to the back-end. */
export class ApiError extends Error {
  readonly code!: string;
  readonly level?: number;
  readonly data?: unknown;
  readonly captcha?: PassableCaptcha;
  readonly needsLogin?: boolean;
  /** The error that has made the reply unreadable. */
  override readonly cause?: unknown;

  constructor({
    message,
    ...fields
  }: Pick<ApiError, "code" | "message" | "level" | "data" | "captcha" | "needsLogin" | "cause">) {
    super(message);
    Object.assign(this, fields);
  }
}

/** Returns an envelope that the app uses in place of a reply that it can't read. */
export function clientEnvelope(msg: string): ApiResponseVO {
  return { code: ReplyCode.unreadable, debug: "", msg, level: 0 };
}

/** Reads a reply's body. It is a JSON text or, from the native HTTP stack, an object already. */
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
