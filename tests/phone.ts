import { beforeEach, expect, vi } from "vitest";
import type { simulatedHost } from "../dev/host/simulatedHost";
import * as captcha from "../src/core/net/captcha";

/** Returns the simulated phone. After `vi.resetModules()`, it is a new one. */
export function phone(): typeof simulatedHost {
  return (globalThis as unknown as { simulatedHost: typeof simulatedHost }).simulatedHost;
}

// Forgets the requests of the previous test. There is no phone until a test has loaded the app's modules.
beforeEach(() => {
  phone()?.requests.splice(0);
});

/** Waits until the app shows a captcha. */
export async function captchaShown(): Promise<void> {
  const asked = () => phone().requests.map(({ methodName }) => methodName);
  await vi.waitFor(() => expect(asked()).toContain("openWebView"));
  phone().requests.length = 0;
}

export async function passCaptcha(): Promise<void> {
  await captchaShown();
  captcha.passCaptcha("t|r");
}

export async function closeCaptcha(): Promise<void> {
  await captchaShown();
  captcha.giveUpCaptcha();
}
