import { registerRootComponent } from "expo";
import type { ComponentType } from "react";
import { flushSync } from "react-dom";

/** A browser opens the stores before it draws anything: the first frame shows the first page, not an empty one. */
export function show(app: ComponentType, whenOpened: Promise<void>): void {
  whenOpened.then(() => flushSync(() => registerRootComponent(app)));
}
