import { eventBus } from "../EventBus";
import { LoginExpiredEvent } from "../events";
import { sessionStore } from "../store/SessionStore";
import { type CaptchaContext, captchaContextOf, withCaptcha } from "./captcha";
import { type ApiResponseVO, expiredMessage, saysExpired } from "./envelope";

/** Which session sent which request, and what went with it. */
export interface RequestContext extends CaptchaContext {
  generation: number;
  token: string | undefined;
  /** The request was refused before, for an old token. */
  isRepeated: boolean;
}

interface ContextOptions {
  isRepeated: boolean;
  needsFreshAnswer?: boolean;
  authorization?: string;
}

export function contextOf(
  path: string,
  data: object | undefined,
  { isRepeated, ...options }: ContextOptions,
): RequestContext {
  const { generation, token } = sessionStore;
  return { generation, token, isRepeated, ...captchaContextOf(path, data, options) };
}

/** A late reply to an earlier session neither logs in nor out. */
export function isStillCurrent(context: RequestContext): boolean {
  return context.generation === sessionStore.generation;
}

/**
 * The session's token was renewed while the request was on its way, or by the refusal itself: the session lives, and
 * the request may go once more.
 */
export function isRefusedForOldToken({ code }: ApiResponseVO, context: RequestContext): boolean {
  return saysExpired(code) && !context.isRepeated && isStillCurrent(context) && context.token !== sessionStore.token;
}

/** Does what an answer asks of the app, whoever has sent the request: ends an expired session, shows a captcha. */
export function actOn(answer: ApiResponseVO, context: RequestContext): ApiResponseVO {
  if (!isStillCurrent(context) || isRefusedForOldToken(answer, context)) return answer;
  if (!saysExpired(answer.code)) return withCaptcha(answer, context);
  if (!sessionStore.isLoggedIn) return { ...answer, needsLogin: true };
  sessionStore.clear();
  eventBus.fire(new LoginExpiredEvent(expiredMessage(answer.code, answer.msg)));
  return answer;
}
