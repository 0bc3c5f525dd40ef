import { LoginStateEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { needsCaptcha } from "@/core/net/Outcome";
import type { Loader } from "@/ui_kit/state/Loader";

/** In milliseconds. The time between two reloads of the new funds. */
const PERIOD = 60_000;

/** Loads new funds now, every minute, and after each login, because each user has reminders of their own. */
export function keepFresh<T>(funds: Loader<T>, life: Lifetime): void {
  funds.renew();
  life.every(PERIOD, () => {
    // Another request would open a captcha again that the user has closed.
    if (!needsCaptcha(funds.error)) funds.renew();
  });
  life.on(LoginStateEvent, ({ name }) => name === "user_logon" && funds.renew());
}
