import { registerRootComponent } from "expo";
import type { ComponentType } from "react";

/** Shows the app at once. A phone's stores are open a moment later. */
export function show(app: ComponentType, _whenOpened: Promise<void>): void {
  registerRootComponent(app);
}
