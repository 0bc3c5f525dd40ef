import { registerRootComponent } from "expo";
import type { ComponentType } from "react";
import { AppRegistry } from "react-native";

/** Draws nothing before the stores are open, however early the phone calls for it: its launch screen stays until then. */
export function show(app: ComponentType, whenOpened: Promise<void>): void {
  registerRootComponent(app);
  const draw = AppRegistry.getRunnable("main");
  AppRegistry.registerRunnable("main", (...given) => whenOpened.then(() => draw?.(...given)));
}
