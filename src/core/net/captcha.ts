import { NativeBridgeApi } from "../host/NativeBridgeApi";
import { record, text } from "../record";
import { sessionStore } from "../store/SessionStore";
import { ApiError, type ApiResponseVO, ReplyCode } from "./envelope";
import type { Sender } from "./Sender";

/** What the captcha's page gives. */
export const CaptchaResult = record({ ticket: text.or(""), randstr: text.or("") });

/**
 * In milliseconds. What was sent before a captcha opened, or so soon after, belongs to the same press or page, and
 * shares it.
 */
const SHARED_FOR = 1_000;

/** In milliseconds: so old an answer still holds when a press is repeated. */
const HOLDS = 5 * 60_000;

interface Found {
  answer: ApiResponseVO;
  at: number;
}

/** A captcha that lies before the user, or that he has passed: for what one press or page of one session has asked. */
export class Captcha {
  /** As the back-end wants to see it. */
  ticket = "";
  readonly isPassed: Promise<boolean>;
  /** How many presses are being repeated after it. */
  repeats = 0;
  private settle: (isPassed: boolean) => void = () => {};
  private sharedUntil = Date.now() + SHARED_FOR;
  private readonly generation = sessionStore.generation;

  /** `found` is what the press was answered for earlier captchas. */
  constructor(readonly found = new Map<string, Found>()) {
    this.isPassed = new Promise((settle) => {
      this.settle = settle;
    });
  }

  end(isPassed: boolean): void {
    this.sharedUntil = Math.min(this.sharedUntil, Date.now());
    this.settle(isPassed);
  }

  get isOfThisSession(): boolean {
    return this.generation === sessionStore.generation;
  }

  isSharedBy({ captcha, sentAt }: Sender): boolean {
    return this.isOfThisSession && captcha !== this && sentAt < this.sharedUntil;
  }
}

/** The one that lies before the user, or that he has passed last. */
let present: Captcha | undefined;

/** By the requests that were refused for want of them: a ticket is good for these alone, and once for each. */
const captchas = new Map<string, Captcha>();

/** While presses are repeated after a captcha: that one, and what they were answered before and needn't ask again. */
let repetition: { captcha: Captcha; known: Map<string, Found> } | undefined;

/**
 * Names a request for its captcha. One that brings more than another, such as the code of an SMS, is another request,
 * even at the same address.
 */
export function requestName(path: string, data: object = {}): string {
  const filled = Object.entries(data).flatMap(([name, value]) => (value ? name : []));
  return [path, ...filled].join(" ");
}

/** The passed captcha that a request asked for. */
export function captchaFor(request: string): Captcha | undefined {
  const captcha = captchas.get(request);
  return captcha?.ticket && captcha.isOfThisSession ? captcha : undefined;
}

/**
 * What was refused for want of a captcha is done again once the user has passed it, if it is still wanted then. Passing
 * that of another press doesn't count. What the press has found out by earlier captchas isn't asked anew: each request
 * might want another one, and so the user would pass captchas for ever.
 */
export async function repeatAfterCaptcha(
  error: unknown,
  isStillWanted: () => boolean,
  again: () => unknown,
): Promise<void> {
  const captcha = error instanceof ApiError ? error.captcha : undefined;
  if (!captcha || !(await captcha.isPassed) || !isStillWanted()) return;
  if (repetition?.captcha !== captcha) repetition = { captcha, known: new Map(captcha.found) };
  captcha.repeats++;
  try {
    await again();
  } finally {
    captcha.repeats--;
    if (captcha.repeats === 0 && repetition?.captcha === captcha) repetition = undefined;
  }
}

/**
 * Gives a press that is being repeated what it was answered before, each answer once. The request that brings the
 * ticket is the one at which the press had stopped: from there on all is asked anew, also by whatever else is sent
 * meanwhile.
 */
export function takeKnownAnswer({ question, captcha }: Sender): ApiResponseVO | undefined {
  if (!repetition) return undefined;
  const { known } = repetition;
  if (captcha) known.clear();
  if (question === undefined) return undefined;
  const found = repetition.captcha.isOfThisSession ? known.get(question) : undefined;
  known.delete(question);
  return found && Date.now() - found.at < HOLDS ? found.answer : undefined;
}

/** Nothing goes on any more after the captcha that lies before the user. */
export function giveUpCaptcha(): void {
  present?.end(false);
  present = undefined;
}

export function passCaptcha(ticket: string): void {
  if (present?.isOfThisSession) present.ticket = ticket;
  present?.end(present.isOfThisSession);
}

/** An answer has come: the ticket that its request brought is used up, and where it needs a captcha, that is shown. */
export function withCaptcha(answer: ApiResponseVO, sender: Sender): ApiResponseVO {
  const { captcha, request, question } = sender;
  if (captcha) captchas.delete(request);
  if (captcha && question !== undefined && answer.code === ReplyCode.success) {
    captcha.found.set(question, { answer, at: Date.now() });
  }
  if (answer.code !== ReplyCode.captchaNeeded) return answer;
  const wanted = present?.isSharedBy(sender) ? present : openCaptcha(captcha ?? repetition?.captcha);
  captchas.set(request, wanted);
  return { ...answer, captcha: wanted };
}

/** `before` is the last one of the same press. */
function openCaptcha(before?: Captcha): Captcha {
  giveUpCaptcha();
  NativeBridgeApi.tell("openWebView", ["file:///android_asset/tencentAuthCode.html", "tencentAuthCode", "智能认证"]);
  present = new Captcha(before?.isOfThisSession ? before.found : undefined);
  return present;
}
