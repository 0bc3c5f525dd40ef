import type { Outcome } from "@/core/net/Outcome";
import { sessionStore } from "@/core/store/SessionStore";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { DOUBLE_TAP } from "@/ui_kit/navigation/doubleTap";
import type { TradeVerificationOptions } from "./verificationOptions";

let isOpening = false;

/**
 * Has the user confirm an action, and submits it. Completes with how that has ended, of which the user has been told where
 * it failed, or with nothing when he gave up. A wrong password or SMS code is asked for again, and after a captcha the
 * step that it has kept back is confirmed anew. The second tap of a double tap never completes, as with pages, nor does
 * what was begun for somebody else than the present user.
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

/** What the sheets need comes when it is first used, or ahead of that. */
export function loadTradeVerification() {
  return import("./TradeVerification");
}
