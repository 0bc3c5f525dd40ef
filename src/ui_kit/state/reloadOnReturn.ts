import { LoginStateEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { needsCaptcha } from "@/core/net/Outcome";
import { onReturn } from "@/core/onReturn";

interface Reloadable {
  readonly error: Error | undefined;
  readonly isLoading: boolean;
  renew(): unknown;
  retry(): void;
}

/**
 * Retries a failed loader when the user returns to the app or logs in. With `ages`, a loader that hasn't failed also
 * reloads when the user returns after a while.
 */
export function reloadOnReturn(loader: Reloadable, { life, ages = false }: { life: Lifetime; ages?: boolean }): void {
  // The page may reload the content itself after a return or a login, so the loader lets all other handlers run first.
  const afterOthers = (act: () => void) => queueMicrotask(() => !life.isOver && act());
  onReturn(life, (wasLongAway) => {
    // A reload would open a captcha again that the user has closed.
    if (wasLongAway && ages && !needsCaptcha(loader.error)) loader.renew();
    else afterOthers(() => loader.retry());
  });
  life.on(LoginStateEvent, ({ name }) => {
    if (name === "user_logon") afterOthers(() => loader.error && !loader.isLoading && loader.renew());
  });
}
