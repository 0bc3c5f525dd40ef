import { reaction } from "mobx";
import { NativeBridgeApi } from "../host/NativeBridgeApi";
import { record, text } from "../record";
import { sessionStore } from "../store/SessionStore";
import { ApiError, type ApiResponseVO, type PassableCaptcha, ReplyCode } from "./envelope";

/**
 * The back-end may refuse any request until the user has passed a captcha, which the phone's native code shows. The
 * whole action, such as everything that follows the press of a button, is then repeated:
 *
 * 1. The refusal makes the app show a captcha (`withCaptcha`). The request fails with an `ApiError` that contains it.
 * 2. The code that began the action passes the error to `repeatAfterCaptcha`, which begins the action again once the
 *    user has passed the captcha.
 * 3. The refused request is now sent with the captcha's ticket (`captchaContextOf`), and the back-end accepts it.
 *
 * An action may send several requests, and the back-end may demand a captcha for each of them, each time it is sent.
 * When the second request has got its captcha, the action is repeated, and the first request would need a new one, and
 * so on forever. So the app keeps each reply that has cost the user a captcha, and uses it when the action is repeated
 * (`Repetition`).
 */

/** The result of a passed captcha, as the phone's native code sends it. */
export const CaptchaResult = record({ ticket: text.or(""), randstr: text.or("") });

/**
 * In milliseconds. Requests that were sent before a captcha opened, or this soon afterwards, belong to the same tap or
 * page and share the captcha.
 */
const SHARED_FOR = 1_000;

/**
 * In milliseconds. The phone's native code doesn't report that the user has closed a captcha without passing it. After
 * this time the captcha counts as closed, so that nothing waits for it forever.
 */
const PATIENCE = 5 * 60_000;

/** A captcha that is shown to the user or that they have passed, for the refused requests of one tap or page. */
export class Captcha implements PassableCaptcha {
  /** Shows the back-end that the user has passed the captcha. Empty until then. */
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

  /**
   * Whether a refused request can share this captcha. A request that was already sent with this captcha's ticket needs
   * a new one.
   */
  isSharedBy({ captcha, sentAt }: CaptchaContext): boolean {
    return captcha !== this && sentAt < this.sharedUntil;
  }
}

/** Data about a sent request, in case the back-end demands a captcha for it. */
export interface CaptchaContext {
  sentAt: number;
  /**
   * The key for the request's captcha: the request's path and the names of its fields that have a value. The values may
   * differ when the request is sent again, such as a newly typed SMS code.
   */
  captchaKey: string;
  /** The captcha that the user has passed for this request. */
  captcha: Captcha | undefined;
  /**
   * The key under which the request's reply may be kept: the path and all values. Empty if the reply must not be kept.
   */
  answerKey: string;
  /** The repeated actions to which the request belongs. They may have failed before the reply comes. */
  repetition: Repetition | undefined;
}

/** Replies by the `answerKey` of their requests. */
type Answers = Map<string, ApiResponseVO>;

/** The actions that are being repeated after one captcha. There may be several, such as the loaders of a page. */
interface Repetition {
  captcha: PassableCaptcha;
  /** How many of these actions haven't ended yet. */
  underWay: number;
  /** Replies from earlier tries of the same actions. Each is used once, in place of sending the request again. */
  known: Answers;
  /** The replies that become `known` if the actions need another captcha, and so are repeated once more. */
  found: Answers;
}

/** The captcha that was shown last. `undefined` once it is given up. */
let shown: Captcha | undefined;

/**
 * The captchas of refused requests by their `captchaKey`. A ticket is valid for these requests only, and once for each.
 */
const captchas = new Map<string, Captcha>();

let repetition: Repetition | undefined;

// After a login or logout, actions that were refused earlier aren't repeated.
reaction(
  () => sessionStore.generation,
  () => {
    giveUpCaptcha();
    captchas.clear();
    repetition = undefined;
  },
);

/**
 * Returns the data about a request that is about to be sent. With `needsFreshAnswer` the request's reply isn't kept, so
 * that the request is sent again when its action is repeated after a captcha.
 */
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
    repetition,
  };
}

/**
 * Repeats an action that has failed because of a captcha: calls `again` once the user has passed the captcha, if
 * `isStillWanted` returns `true`. Completes with the result of `again`, or with `undefined` if nothing was repeated.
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
 * Returns the kept reply to a request of a repeated action, which replaces sending the request again. `undefined` if no
 * reply was kept. When the action reaches the request that was refused, which now has a ticket, the remaining kept
 * replies are dropped, so that all later requests are sent. Requests of the same moment may still use theirs.
 */
export function takeKnownAnswer({ answerKey, captcha, repetition }: CaptchaContext): ApiResponseVO | undefined {
  if (!repetition) return undefined;
  const { known, found } = repetition;
  const answer = known.get(answerKey);
  if (answer) {
    known.delete(answerKey);
    found.set(answerKey, answer);
  } else if (captcha) setTimeout(() => known.clear());
  return answer;
}

/** Gives up the captcha that is shown. Actions that wait for it aren't repeated, even if the user still passes it. */
export function giveUpCaptcha(): void {
  shown?.end(false);
  shown = undefined;
}

/** Called when the user has passed the captcha that is shown. */
export function passCaptcha(ticket: string): void {
  if (shown) shown.ticket = ticket;
  shown?.end(true);
}

/**
 * Shows a captcha to the user if the reply demands one, and adds the captcha to the returned reply. Forgets the captcha
 * with which the request was sent, because its ticket is valid only once for this request.
 */
export function withCaptcha(answer: ApiResponseVO, context: CaptchaContext): ApiResponseVO {
  const { captcha, captchaKey, answerKey } = context;
  if (captcha) captchas.delete(captchaKey);
  if (captcha && answerKey && answer.code === ReplyCode.success) context.repetition?.found.set(answerKey, answer);
  if (answer.code !== ReplyCode.captchaNeeded) return answer;
  const wanted = shown?.isSharedBy(context) ? shown : openCaptcha();
  captchas.set(captchaKey, wanted);
  return { ...answer, captcha: wanted };
}

/**
 * Shows a new captcha and gives up the previous one, so that actions that wait for the previous one aren't repeated.
 */
function openCaptcha(): Captcha {
  giveUpCaptcha();
  NativeBridgeApi.tell("openWebView", ["file:///android_asset/tencentAuthCode.html", "tencentAuthCode", "智能认证"]);
  shown = new Captcha();
  return shown;
}
