import { NativeBridgeApi } from "../host/NativeBridgeApi";
import { record, text } from "../record";
import { sessionStore } from "../store/SessionStore";
import { ApiError, type ApiResponseVO, ReplyCode } from "./envelope";

/** What the captcha's page gives. */
export const CaptchaResult = record({ ticket: text.or(""), randstr: text.or("") });

/** The captcha that lies before the user, or that he has passed: it is for one request of one session. */
interface Captcha {
  request: string;
  generation: number;
  /** As the back-end wants to see it. */
  ticket?: string;
  end: (isPassed: boolean) => void;
}

let present: Captcha | undefined;

/**
 * Names a request for its captcha. One that brings more than another, such as the code of an SMS, is another request,
 * even at the same address.
 */
export function requestName(path: string, data: object = {}): string {
  const filled = Object.entries(data).flatMap(([name, value]) => (value ? name : []));
  return [path, ...filled].join(" ");
}

/** The back-end has refused a request for want of a captcha. Completes with whether the user has passed it. */
export function showCaptcha(request: string): Promise<boolean> {
  giveUpCaptcha();
  NativeBridgeApi.tell("openWebView", ["file:///android_asset/tencentAuthCode.html", "tencentAuthCode", "智能认证"]);
  return new Promise((end) => {
    present = { request, generation: sessionStore.generation, end };
  });
}

/**
 * What was refused for want of a captcha is done again once the user has passed it, if it is still wanted then. Passing
 * that of another request doesn't count.
 */
export async function repeatAfterCaptcha(
  error: unknown,
  isStillWanted: () => boolean,
  again: () => void,
): Promise<void> {
  const isPassed = error instanceof ApiError && (await error.captcha);
  if (isPassed && isStillWanted()) again();
}

/** Nothing goes on any more after the captcha that lies before the user. */
export function giveUpCaptcha(): void {
  present?.end(false);
}

export function passCaptcha(ticket: string): void {
  const isCurrent = present?.generation === sessionStore.generation;
  if (present && isCurrent) present.ticket = ticket;
  present?.end(isCurrent);
}

/** The passed captcha that a request asked for, or "". */
export function ticketFor(request: string): string {
  const isIts = present?.request === request && present.generation === sessionStore.generation;
  return (isIts && present?.ticket) || "";
}

/**
 * An answer has come: the ticket that its request brought is good for no other. Where the request needs a captcha, that
 * lies before the user from now on.
 */
export function withCaptcha(
  answer: ApiResponseVO,
  { request, ticket }: { request: string; ticket: string },
): ApiResponseVO {
  if (ticket && ticket === present?.ticket) present = undefined;
  return answer.code === ReplyCode.captchaNeeded ? { ...answer, captcha: showCaptcha(request) } : answer;
}
