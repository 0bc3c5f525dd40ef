import { LoginStateEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { needsCaptcha } from "@/core/net/Outcome";
import type { Loader } from "@/ui_kit/state/Loader";

const PERIOD = 60_000;

/** Loads new funds now, every minute, and for each user who logs in, because reminders differ between users. */
export function keepFresh<T>(funds: Loader<T>, life: Lifetime): void {
  funds.renew();
  life.every(PERIOD, () => {
    // Another request would reopen the captcha that the user has closed.
    if (!needsCaptcha(funds.error)) funds.renew();
  });
  life.on(LoginStateEvent, ({ name }) => name === "user_logon" && funds.renew());
}
