import { observable, reaction, when } from "mobx";
import { NativeBridgeApi } from "../host/NativeBridgeApi";
import { record, text } from "../record";
import { sessionStore } from "../store/SessionStore";
import type { PassableCaptcha } from "./envelope";

/**
 * The back-end may refuse any request until the user has passed a captcha, which the phone's native code shows above the
 * app. The request then waits, and is sent again with the captcha's ticket (`sendWithRetries`).
 *
 * Only orders fail instead (`leavesCaptcha`), because the user has to confirm them again. The next order is then sent
 * with the ticket. Here, all changes that the trade service makes count as orders, such as a new dividend method.
 */

/** The result of a passed captcha, as the phone's native code sends it. */
export const CaptchaResult = record({ ticket: text.or(""), randstr: text.or("") });

/** In milliseconds. A captcha may take this long to appear, so the user can still touch the page beneath. */
const APPEARING = 1_000;

export class Captcha implements PassableCaptcha {
  /** Shows the back-end that the user has passed the captcha. Empty until then. */
  ticket = "";
  /** Whether the user has passed or closed the captcha. */
  isOver = false;
  readonly openedAt = Date.now();
  readonly isPassed: Promise<boolean>;
  private settle: (isPassed: boolean) => void = () => {};

  constructor() {
    this.isPassed = new Promise((settle) => {
      this.settle = settle;
    });
  }

  end(isPassed: boolean): void {
    this.isOver = true;
    this.settle(isPassed);
  }
}

/** The captcha that was shown last. */
let latest: Captcha | undefined;

const isOpen = observable.box(false);

/** The captcha that the last order needed. `undefined` once its ticket was used. */
let ofOrder: Captcha | undefined;

// After a login or logout, the requests of the earlier session aren't sent again.
reaction(
  () => sessionStore.generation,
  () => {
    giveUpCaptcha();
    latest = ofOrder = undefined;
  },
);

/** Whether a captcha covers the app. Views then show a failure in place of a spinner, in case the user closes it. */
export function isCaptchaOpen(): boolean {
  return isOpen.get();
}

/**
 * Completes with the result of `work`, or with `undefined` as soon as a captcha covers the app. For work that goes on in
 * the background, so that the user needn't wait for it.
 */
export async function untilCaptcha<T>(work: Promise<T>): Promise<T | undefined> {
  const opening = when(isCaptchaOpen);
  const result = await Promise.race([work, opening]).finally(() => opening.cancel());
  return result ?? undefined;
}

/**
 * Returns the captcha that was shown last, or `undefined` while it is open. It still counts as open right after the user
 * has closed it, so that requests which the app then sends by itself don't open another one.
 */
export function formerCaptcha(): Captcha | undefined {
  return isOpen.get() ? undefined : latest;
}

/**
 * Returns the captcha for a refused request. `former` is the `formerCaptcha` of the time when the request was sent.
 * Requests that were sent before the last captcha was over share it. For others, a new captcha is shown.
 */
export function captchaAfter(former: Captcha | undefined): Captcha {
  if (latest && latest !== former) return latest;
  NativeBridgeApi.tell("openWebView", ["file:///android_asset/tencentAuthCode.html", "tencentAuthCode", "智能认证"]);
  isOpen.set(true);
  latest = new Captcha();
  return latest;
}

/** Returns the captcha that the user has passed for the next order. */
export function captchaOfOrder(): Captcha | undefined {
  return ofOrder?.ticket ? ofOrder : undefined;
}

export function setCaptchaOfOrder(captcha: Captcha | undefined): void {
  ofOrder = captcha;
}

/** Called when the user has passed the captcha that is shown. */
export function passCaptcha(ticket: string): void {
  if (!latest || latest.isOver) return;
  latest.ticket = ticket;
  latest.end(true);
  isOpen.set(false);
}

/** Lets the requests fail that wait for the captcha, even if the user still passes it. */
export function giveUpCaptcha(): void {
  latest?.end(false);
  // The waiting requests fail first. Otherwise, their spinners would appear again for a moment.
  setTimeout(() => isOpen.set(latest?.isOver === false));
}

/**
 * Whether the captcha is still appearing, so that the user can press the page beneath. Buttons ignore such a press,
 * because it could begin the same action a second time. The keyboard's return key still works.
 */
export function isCaptchaAppearing(): boolean {
  return isOpen.get() && latest !== undefined && Math.abs(Date.now() - latest.openedAt) < APPEARING;
}

/**
 * Called when the user touches the screen, or presses a control, the back key or the keyboard's return key. The phone's
 * native code doesn't report that the user has closed a captcha. But an open captcha covers the app, so whoever can act
 * has closed it, unless it is still appearing. Requests that have waited for the captcha fail now, and only then is `act`
 * carried out.
 */
export function userActed(act = () => {}): void {
  if (isOpen.get() && !isCaptchaAppearing()) {
    giveUpCaptcha();
    setTimeout(act);
  } else act();
}
