import { reaction } from "mobx";
import { NativeBridgeApi } from "../host/NativeBridgeApi";
import { record, text } from "../record";
import { sessionStore } from "../store/SessionStore";
import { ApiError, type ApiResponseVO, type PassableCaptcha, ReplyCode } from "./envelope";

/** What the captcha's page gives. */
export const CaptchaResult = record({ ticket: text.or(""), randstr: text.or("") });

/**
 * In milliseconds. What was sent before a captcha opened, or so soon after, belongs to the same press or page, and
 * shares it.
 */
const SHARED_FOR = 1_000;

/** In milliseconds. The phone doesn't tell when a user leaves a captcha: after so long he has, and nothing waits for it. */
const PATIENCE = 5 * 60_000;

/** A captcha that lies before the user, or that he has passed: for what one press or page has asked. */
export class Captcha implements PassableCaptcha {
  /** As the back-end wants to see it. */
  ticket = "";
  readonly isPassed: Promise<boolean>;
  private settle: (isPassed: boolean) => void = () => {};
  private sharedUntil = Date.now() + SHARED_FOR;

  constructor() {
    this.isPassed = new Promise((settle) => {
      this.settle = settle;
    });
    setTimeout(() => this.end(false), PATIENCE);
  }

  end(isPassed: boolean): void {
    this.sharedUntil = Math.min(this.sharedUntil, Date.now());
    this.settle(isPassed);
  }

  isSharedBy({ captcha, sentAt }: CaptchaContext): boolean {
    return captcha !== this && sentAt < this.sharedUntil;
  }
}

/** What a request asks, as far as captchas go. */
export interface CaptchaContext {
  sentAt: number;
  /**
   * By this name it wants a captcha. One that brings more than another, such as the code of an SMS, is another request,
   * even at the same address.
   */
  captchaKey: string;
  /** The one that was passed for it. */
  captcha: Captcha | undefined;
  /** With all values that it brings, as they decide the answer. Empty where that isn't kept. */
  answerKey: string;
}

/** What a press was answered, by its questions. */
type Answers = Map<string, ApiResponseVO>;

/** Presses that are done again after one captcha. */
interface Repetition {
  captcha: PassableCaptcha;
  underWay: number;
  /** What they had found out before they lacked the captcha, each answer for one question. */
  known: Answers;
  /** What they have found out this time, should they lack another one. */
  found: Answers;
}

/** The captcha that lies before the user, or that he has passed last. */
let present: Captcha | undefined;

/** By the requests that were refused for want of them: a ticket is good for these alone, and once for each. */
const captchas = new Map<string, Captcha>();

let repetition: Repetition | undefined;

reaction(
  () => sessionStore.generation,
  () => {
    giveUpCaptcha();
    captchas.clear();
    repetition = undefined;
  },
);

/** `needsFreshAnswer` is what may have another answer when a press is done again. */
export function captchaContextOf(
  path: string,
  data: object = {},
  { needsFreshAnswer, authorization }: { needsFreshAnswer?: boolean; authorization?: string } = {},
): CaptchaContext {
  const captchaKey = [path, ...Object.entries(data).flatMap(([name, value]) => (value ? name : []))].join(" ");
  const captcha = captchas.get(captchaKey);
  return {
    sentAt: Date.now(),
    captchaKey,
    captcha: captcha?.ticket ? captcha : undefined,
    answerKey: needsFreshAnswer ? "" : JSON.stringify([path, data, authorization]),
  };
}

/**
 * What was refused for want of a captcha is done again once the user has passed it, if it is still wanted then. Passing
 * that of another press doesn't count. What the press has found out by earlier captchas isn't asked anew: each request
 * might want another one, and so the user would pass captchas for ever. Nobody else keeps it, and it ends with the press.
 * Completes with the result of `again`.
 */
export async function repeatAfterCaptcha<T>(
  error: unknown,
  isStillWanted: () => boolean,
  again: () => T,
): Promise<Awaited<T> | undefined> {
  const captcha = error instanceof ApiError ? error.captcha : undefined;
  const known: Answers = repetition?.found ?? new Map();
  if (!captcha || !(await captcha.isPassed) || !isStillWanted()) return undefined;
  if (repetition?.captcha !== captcha) repetition = { captcha, underWay: 0, known, found: new Map() };
  const own = repetition;
  own.underWay++;
  try {
    return await again();
  } finally {
    own.underWay--;
    if (own.underWay === 0 && repetition === own) repetition = undefined;
  }
}

/**
 * Gives a press that is done again what it has found out before. The request that brings the ticket is the one at which
 * it had stopped: from there on all is asked anew, also by whatever else is sent meanwhile.
 */
export function takeKnownAnswer({ answerKey, captcha }: CaptchaContext): ApiResponseVO | undefined {
  if (!repetition) return undefined;
  const { known, found } = repetition;
  const answer = known.get(answerKey);
  if (answer) {
    known.delete(answerKey);
    found.set(answerKey, answer);
  } else if (captcha) known.clear();
  return answer;
}

/** Nothing goes on any more after the captcha that lies before the user. */
export function giveUpCaptcha(): void {
  present?.end(false);
  present = undefined;
}

export function passCaptcha(ticket: string): void {
  if (present) present.ticket = ticket;
  present?.end(true);
}

/** An answer has come: the ticket that its request brought is used up, and where it needs a captcha, that is shown. */
export function withCaptcha(answer: ApiResponseVO, context: CaptchaContext): ApiResponseVO {
  const { captcha, captchaKey, answerKey } = context;
  if (captcha) captchas.delete(captchaKey);
  if (captcha && answerKey && answer.code === ReplyCode.success) repetition?.found.set(answerKey, answer);
  if (answer.code !== ReplyCode.captchaNeeded) return answer;
  const wanted = present?.isSharedBy(context) ? present : openCaptcha();
  captchas.set(captchaKey, wanted);
  return { ...answer, captcha: wanted };
}

function openCaptcha(): Captcha {
  giveUpCaptcha();
  NativeBridgeApi.tell("openWebView", ["file:///android_asset/tencentAuthCode.html", "tencentAuthCode", "智能认证"]);
  present = new Captcha();
  return present;
}
