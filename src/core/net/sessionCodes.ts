import { NativeBridgeApi } from "../host/NativeBridgeApi";
import { captchaHeaderValue, saveCaptchaTicket } from "../store/preferences";
import { sessionStore } from "../store/SessionStore";
import { type ApiResponseVO, ReplyCode } from "./envelope";
import { CAPTCHA_HEADER, type HeaderMap } from "./RequestHeaders";

/** Which session sent a request, its token at that time, and the captcha that went with the request. */
export interface Sender {
  generation: number;
  token: string | undefined;
  captcha: string | undefined;
  /** The request was refused before, for an old token. */
  isRepeated: boolean;
}

export function senderOf(headers: HeaderMap, isRepeated: boolean): Sender {
  const { generation, token } = sessionStore;
  return { generation, token, captcha: headers[CAPTCHA_HEADER], isRepeated };
}

/** A late reply to an earlier session neither logs in nor out. */
export function isStillCurrent(sender: Sender): boolean {
  return sender.generation === sessionStore.generation;
}

/**
 * The session's token was renewed while the request was on its way, or by the refusal itself: the session lives, and the
 * request may go once more.
 */
export function isRefusedForOldToken({ code }: ApiResponseVO, sender: Sender): boolean {
  const isExpired = code === ReplyCode.sessionExpired || code === ReplyCode.sessionExpiredWithMessage;
  return isExpired && !sender.isRepeated && isStillCurrent(sender) && sender.token !== sessionStore.token;
}

export function forgetUsedCaptcha(sender: Sender): void {
  if (sender.captcha && sender.captcha === captchaHeaderValue()) saveCaptchaTicket("");
}

export function openCaptcha(): void {
  NativeBridgeApi.tell("openWebView", ["file:///android_asset/tencentAuthCode.html", "tencentAuthCode", "智能认证"]);
}

let tellLoginExpired: (message: string) => void = () => {};

/** Given at start by the layer that can show a dialog; it shows one at a time. */
export function setLoginExpiredNotice(notice: (message: string) => void): void {
  tellLoginExpired = notice;
}

/** Each client of the back-end tells of an expired login once in a while, not with every reply. */
export class LoginExpiry {
  private mayTell = true;

  constructor(private readonly pause: number) {}

  /** Whether the notice was due; then it has been given. */
  tell(message: string): boolean {
    if (!this.mayTell) return false;
    this.mayTell = false;
    setTimeout(() => {
      this.mayTell = true;
    }, this.pause);
    tellLoginExpired(message);
    return true;
  }
}

export function expiredMessage({ code, msg }: ApiResponseVO): string {
  return code === ReplyCode.sessionExpired ? "你的登录状态已过期，请您重新登录" : msg;
}
