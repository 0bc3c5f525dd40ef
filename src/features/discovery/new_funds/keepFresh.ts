import { LoginStateEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { onReturn } from "@/ui_kit/state/onReturn";

const PERIOD = 60_000;

/** Calls `load` now, every minute, for each user who logs in, and for who comes back to the app after a while. */
export function keepFresh(life: Lifetime, load: () => void): void {
  load();
  life.every(PERIOD, load);
  life.on(LoginStateEvent, ({ name }) => name === "user_logon" && load());
  onReturn(life, (wasLongAway) => wasLongAway && load());
}
