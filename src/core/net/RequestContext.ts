import { eventBus } from "../EventBus";
import { LoginExpiredEvent } from "../events";
import { sessionStore } from "../store/SessionStore";
import { type CaptchaContext, captchaContextOf, withCaptcha } from "./captcha";
import { type ApiResponseVO, expiredMessage, saysExpired } from "./envelope";

/** Data about a request that is kept until its reply comes, such as the session in which it was sent. */
export interface RequestContext extends CaptchaContext {
  generation: number;
  token: string | undefined;
  /** Whether the request is being sent again, because its token was too old. */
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

/**
 * Whether the session in which the request was sent still lasts. Otherwise the reply must neither log a user in nor
 * out.
 */
export function isStillCurrent(context: RequestContext): boolean {
  return context.generation === sessionStore.generation;
}

/**
 * Whether a request was refused only because its token was too old: another reply, or the refusal itself, has brought a
 * newer token. The request can then be sent again.
 */
export function isRefusedForOldToken({ code }: ApiResponseVO, context: RequestContext): boolean {
  return saysExpired(code) && !context.isRepeated && isStillCurrent(context) && context.token !== sessionStore.token;
}

/** Does what any reply may demand of the app: ends an expired session, or shows a captcha. */
export function actOn(answer: ApiResponseVO, context: RequestContext): ApiResponseVO {
  if (!isStillCurrent(context) || isRefusedForOldToken(answer, context)) return answer;
  if (!saysExpired(answer.code)) return withCaptcha(answer, context);
  if (!sessionStore.isLoggedIn) return { ...answer, needsLogin: true };
  sessionStore.clear();
  eventBus.fire(new LoginExpiredEvent(expiredMessage(answer.code, answer.msg)));
  return answer;
}
