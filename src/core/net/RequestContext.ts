import { eventBus } from "../EventBus";
import { LoginExpiredEvent } from "../events";
import { sessionStore } from "../store/SessionStore";
import { type Captcha, captchaAfter, captchaOfOrder, formerCaptcha, setCaptchaOfOrder } from "./captcha";
import { type ApiResponseVO, expiredMessage, ReplyCode, saysExpired } from "./envelope";

/** Data about a request that is kept until its reply comes, such as the session in which it was sent. */
export interface RequestContext {
  generation: number;
  token: string | undefined;
  /** Whether the request is being sent again, because its token was too old. */
  isRepeated: boolean;
  /** The captcha that the user has passed for this request. */
  captcha: Captcha | undefined;
}

/**
 * Sends a request. If it was refused only because its token was too old, sends it again with the new one. If it needs a
 * captcha, waits until the user has passed it, and sends the request again with the ticket. With `leavesCaptcha`, the
 * request fails instead.
 */
export async function sendWithRetries(
  exchange: (context: RequestContext) => Promise<ApiResponseVO>,
  { leavesCaptcha = false } = {},
): Promise<ApiResponseVO> {
  let captcha = leavesCaptcha ? captchaOfOrder() : undefined;
  for (let isRepeated = false; ; ) {
    const { generation, token } = sessionStore;
    const context = { generation, token, isRepeated, captcha };
    const former = formerCaptcha();
    const answer = await exchange(context);
    isRepeated = isRefusedForOldToken(answer, context);
    if (isRepeated) continue;
    if (leavesCaptcha) setCaptchaOfOrder(undefined);
    if (answer.code !== ReplyCode.captchaNeeded || !isStillCurrent(context)) return answer;
    captcha = captchaAfter(former);
    if (leavesCaptcha) setCaptchaOfOrder(captcha);
    if (leavesCaptcha || !(await captcha.isPassed) || !isStillCurrent(context)) return { ...answer, captcha };
  }
}

/**
 * Whether the session in which the request was sent still lasts. Otherwise the reply must neither log a user in nor
 * out.
 */
export function isStillCurrent(context: RequestContext): boolean {
  return context.generation === sessionStore.generation;
}

/** Whether a request was refused although another reply, or the refusal itself, has brought a newer token. */
function isRefusedForOldToken({ code }: ApiResponseVO, context: RequestContext): boolean {
  return saysExpired(code) && !context.isRepeated && isStillCurrent(context) && context.token !== sessionStore.token;
}

/** Ends the session if a reply says that it has expired. */
export function endExpiredSession(answer: ApiResponseVO, context: RequestContext): ApiResponseVO {
  if (!saysExpired(answer.code) || !isStillCurrent(context) || isRefusedForOldToken(answer, context)) return answer;
  if (!sessionStore.isLoggedIn) return { ...answer, needsLogin: true };
  sessionStore.clear();
  eventBus.fire(new LoginExpiredEvent(expiredMessage(answer.code, answer.msg)));
  return answer;
}
