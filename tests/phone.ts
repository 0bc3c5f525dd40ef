import { beforeEach, expect, vi } from "vitest";
import type { simulatedHost } from "../dev/host/simulatedHost";
import * as captcha from "../src/core/net/captcha";

/** The simulated phone of the modules that were loaded last. */
export function phone(): typeof simulatedHost {
  return (globalThis as unknown as { simulatedHost: typeof simulatedHost }).simulatedHost;
}

// There is none before the app has been loaded.
beforeEach(() => {
  phone()?.requests.splice(0);
});

/** The back-end has refused something until the user passes a captcha. */
export async function captchaShown(): Promise<void> {
  const asked = () => phone().requests.map(({ methodName }) => methodName);
  await vi.waitFor(() => expect(asked()).toContain("openWebView"));
  phone().requests.length = 0;
}

export async function passCaptcha(): Promise<void> {
  await captchaShown();
  captcha.passCaptcha("t|r");
}
