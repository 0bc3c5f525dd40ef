import { AppState } from "react-native";
import { LoginStateEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";

/** Who comes back to the app after this long finds the figures of now. */
const LONG_AWAY = 60_000;

/** Calls `act` each time the user comes back to the app. */
export function onReturn(life: Lifetime, act: (wasLongAway: boolean) => void): void {
  let leftAt: number | undefined;
  const appState = AppState.addEventListener("change", (state) => {
    if (state !== "active") {
      leftAt ??= Date.now();
      return;
    }
    // The phone's clock may have been put back meanwhile.
    const wasLongAway = leftAt !== undefined && Math.abs(Date.now() - leftAt) >= LONG_AWAY;
    leftAt = undefined;
    act(wasLongAway);
  });
  life.add(() => appState?.remove());
}

/** Calls `act` on each return and each login: what an expired login has kept from the user is there then. */
export function onReturnOrLogin(life: Lifetime, act: (wasLongAway: boolean) => void): void {
  onReturn(life, act);
  life.on(LoginStateEvent, ({ name }) => name === "user_logon" && act(false));
}
