import { LoginStateEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";

const PERIOD = 60_000;

/** Calls `load` now, every minute, and for each user who logs in. */
export function keepFresh(life: Lifetime, load: () => void): void {
  load();
  life.every(PERIOD, load);
  life.on(LoginStateEvent, ({ name }) => name === "user_logon" && load());
}
