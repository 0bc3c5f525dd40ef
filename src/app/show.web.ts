import { registerRootComponent } from "expo";
import type { ComponentType } from "react";
import { flushSync } from "react-dom";

/** Renders the app once the stores are open, so that the first frame in a browser shows the complete first page. */
export function show(app: ComponentType, whenOpened: Promise<void>): void {
  whenOpened.then(() => flushSync(() => registerRootComponent(app)));
}
