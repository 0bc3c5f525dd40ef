import { sessionStore } from "../store/SessionStore";
import { type Captcha, captchaFor, requestName } from "./captcha";
import { type ApiResponseVO, saysExpired } from "./envelope";

/** Which session sent which request, and what went with it. */
export interface Sender {
  generation: number;
  token: string | undefined;
  sentAt: number;
  /** Its name, by which it may want a captcha, and the one that was passed for it. */
  request: string;
  captcha: Captcha | undefined;
  /** The request with all values that it brings: they decide the answer. Nothing where it is asked anew each time. */
  question: string | undefined;
  /** The request was refused before, for an old token. */
  isRepeated: boolean;
}

export function senderOf(
  path: string,
  data: object | undefined,
  { isRepeated, isAskedAnew, authorization }: { isRepeated: boolean; isAskedAnew?: boolean; authorization?: string },
): Sender {
  const { generation, token } = sessionStore;
  const request = requestName(path, data);
  const question = isAskedAnew ? undefined : JSON.stringify([path, data, authorization]);
  return { generation, token, sentAt: Date.now(), request, captcha: captchaFor(request), question, isRepeated };
}

/** A late reply to an earlier session neither logs in nor out. */
export function isStillCurrent(sender: Sender): boolean {
  return sender.generation === sessionStore.generation;
}

/**
 * The session's token was renewed while the request was on its way, or by the refusal itself: the session lives, and
 * the request may go once more.
 */
export function isRefusedForOldToken({ code }: ApiResponseVO, sender: Sender): boolean {
  return saysExpired(code) && !sender.isRepeated && isStillCurrent(sender) && sender.token !== sessionStore.token;
}
