import { registerRootComponent, reloadAppAsync } from "expo";
import { hide as hideLaunchScreen } from "expo-splash-screen";
import type { ComponentType } from "react";
import { AppRegistry, AppState } from "react-native";
import { turnScreen } from "@/ui_kit/layout/turnScreen";

/**
 * Renders the app once the stores are open. Until then the phone shows its launch screen. Android may request new views
 * before it ends the old ones. Both would share the data in module scope, so the app restarts its JavaScript instead.
 */
export function show(app: ComponentType, whenOpened: Promise<void>): void {
  registerRootComponent(app);
  const draw = AppRegistry.getRunnable("main");
  let isCalled = false;
  AppRegistry.registerRunnable("main", (...given) => {
    if (isCalled) return restart();
    isCalled = true;
    whenOpened.then(() => {
      // Resets the screen's orientation. Android keeps the one that a page has set, even after the app has ended.
      turnScreen(undefined);
      draw?.(...given);
    });
  });
}

/** Restarts the JavaScript. The phone can only do this while the app is in the foreground. */
function restart(): void {
  // The phone hides the launch screen only for a process's first views. Without this call, the launch screen could stay
  // forever.
  hideLaunchScreen();
  const whenInUse = AppState.addEventListener("change", reload);
  reload(AppState.currentState);

  function reload(state: string): void {
    if (state !== "active") return;
    whenInUse.remove();
    reloadAppAsync();
  }
}
