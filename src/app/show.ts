import { registerRootComponent, reloadAppAsync } from "expo";
import { hide as hideLaunchScreen } from "expo-splash-screen";
import type { ComponentType } from "react";
import { AppRegistry, AppState } from "react-native";
import { turnScreen } from "@/ui_kit/layout/turnScreen";

/**
 * Draws nothing before the stores are open, however early the phone calls for it: its launch screen stays until then.
 * Android may call for the app's views again while the process lives, and ends the old ones only then. All that stands
 * in module scope would belong to both, so the app begins anew.
 */
export function show(app: ComponentType, whenOpened: Promise<void>): void {
  registerRootComponent(app);
  const draw = AppRegistry.getRunnable("main");
  let isCalled = false;
  AppRegistry.registerRunnable("main", (...given) => {
    if (isCalled) return beginAnew();
    isCalled = true;
    whenOpened.then(() => {
      // Android remembers how an app lay that has ended.
      turnScreen(undefined);
      draw?.(...given);
    });
  });
}

/** Runs the JavaScript anew, which the phone can only do while the app is in use. */
function beginAnew(): void {
  // The launch screen goes with the process's first drawing alone: if that is still to come, it would stay for good.
  hideLaunchScreen();
  const whenInUse = AppState.addEventListener("change", reload);
  reload(AppState.currentState);

  function reload(state: string): void {
    if (state !== "active") return;
    whenInUse.remove();
    reloadAppAsync();
  }
}
