import { eventBus } from "../EventBus";
import { LoginExpiredEvent } from "../events";
import { sessionStore } from "../store/SessionStore";
import { type Asked, askedBy, withCaptcha } from "./captcha";
import { type ApiResponseVO, expiredMessage, saysExpired } from "./envelope";

/** Which session sent which request, and what went with it. */
export interface Sender extends Asked {
  generation: number;
  token: string | undefined;
  /** The request was refused before, for an old token. */
  isRepeated: boolean;
}

interface SenderOptions {
  isRepeated: boolean;
  isAskedAnew?: boolean;
  authorization?: string;
}

export function senderOf(path: string, data: object | undefined, { isRepeated, ...options }: SenderOptions): Sender {
  const { generation, token } = sessionStore;
  return { generation, token, isRepeated, ...askedBy(path, data, options) };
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

/** Does what an answer asks of the app, whoever has sent the request: ends an expired session, shows a captcha. */
export function actOn(answer: ApiResponseVO, sender: Sender): ApiResponseVO {
  if (!isStillCurrent(sender) || isRefusedForOldToken(answer, sender)) return answer;
  if (!saysExpired(answer.code)) return withCaptcha(answer, sender);
  if (!sessionStore.isLoggedIn) return { ...answer, needsLogin: true };
  sessionStore.clear();
  eventBus.fire(new LoginExpiredEvent(expiredMessage(answer.code, answer.msg)));
  return answer;
}
