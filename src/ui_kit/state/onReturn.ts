import { AppState } from "react-native";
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
    const wasLongAway = leftAt !== undefined && Date.now() - leftAt >= LONG_AWAY;
    leftAt = undefined;
    act(wasLongAway);
  });
  life.add(() => appState?.remove());
}
