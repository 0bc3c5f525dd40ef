import type { View } from "react-native";

/** A browser reads out by itself what is live. */
export function announce(_: string): void {}

/** A browser's screen readers go with the focus. It shows only where the user has moved it by keys. */
export function readFrom(view: View): void {
  const element = view as unknown as HTMLElement;
  const before = document.activeElement;
  if (before?.matches("input, textarea") || element.contains(before)) return;
  element.style.outline = "none";
  element.addEventListener("blur", () => element.style.removeProperty("outline"), { once: true });
  element.focus({ preventScroll: true });
}

export function readInside(view: View): void {
  (view as unknown as HTMLElement).tabIndex = -1;
  readFrom(view);
}
