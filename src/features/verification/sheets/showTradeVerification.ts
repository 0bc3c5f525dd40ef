import type { Outcome } from "@/core/net/Outcome";
import { sessionStore } from "@/core/store/SessionStore";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { DOUBLE_TAP } from "@/ui_kit/navigation/doubleTap";
import type { TradeVerificationOptions } from "./verificationOptions";

let isOpening = false;

/**
 * Lets the user confirm an action, by the trade password or a fingerprint, and submits it. Completes with the outcome,
 * or with `undefined` if the user gives up. By then any failure has been shown, in the way that the options say. Never
 * completes for the second tap of a double tap, or if another user has logged in meanwhile.
 */
export async function showTradeVerification<R>(options: TradeVerificationOptions<R>): Promise<Outcome<R> | undefined> {
  if (isOpening) return never();
  isOpening = true;
  const { generation } = sessionStore;
  const opened = () => {
    isOpening = false;
  };
  try {
    const sheets = await loadTradeVerification().catch(toastFailure);
    setTimeout(opened, DOUBLE_TAP);
    const outcome = sheets ? await new sheets.TradeVerification(options).run() : undefined;
    return sessionStore.isSomebodyElses(generation) ? never() : outcome;
  } finally {
    opened();
  }
}

const never = () => new Promise<undefined>(() => {});

/** Loads the module with the sheets. Also called ahead of time, so that the first sheet opens without a delay. */
export function loadTradeVerification() {
  return import("./TradeVerification");
}
