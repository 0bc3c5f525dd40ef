import { AppState } from "react-native";
import type { Lifetime } from "./Lifetime";

/** In milliseconds. When the user returns to the app after this long, pages reload data that may have changed. */
const LONG_AWAY = 60_000;

/** Calls `act` each time the user comes back to the app. `wasLongAway` is true after at least `LONG_AWAY`. */
export function onReturn(life: Lifetime, act: (wasLongAway: boolean) => void): void {
  let leftAt: number | undefined;
  const appState = AppState.addEventListener("change", (state) => {
    if (state !== "active") {
      leftAt ??= Date.now();
      return;
    }
    // `Math.abs`, because the difference is negative if the phone's clock was set back meanwhile.
    const wasLongAway = leftAt !== undefined && Math.abs(Date.now() - leftAt) >= LONG_AWAY;
    leftAt = undefined;
    act(wasLongAway);
  });
  life.add(() => appState?.remove());
}
