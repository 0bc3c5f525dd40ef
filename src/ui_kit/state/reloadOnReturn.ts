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
 * Retries a failed loader whenever the user returns to the app or logs in. With `ages`, a loader that hasn't failed
 * reloads too when the user was away for long.
 */
export function reloadOnReturn(loader: Reloadable, { life, ages = false }: { life: Lifetime; ages?: boolean }): void {
  // The page may handle the same return or login by a reload of its own, so the loader waits for all other handlers.
  const afterOthers = (act: () => void) => queueMicrotask(() => !life.isOver && act());
  onReturn(life, (wasLongAway) => {
    // Leaving the phone's captcha page counts as a return, too.
    if (wasLongAway && ages && !needsCaptcha(loader.error)) loader.renew();
    else afterOthers(() => loader.retry());
  });
  life.on(LoginStateEvent, ({ name }) => {
    if (name === "user_logon") afterOthers(() => loader.error && !loader.isLoading && loader.renew());
  });
}
