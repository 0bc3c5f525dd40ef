import type { View } from "react-native";

/** Does nothing, because browsers read live regions aloud by themselves. */
export function announce(_: string): void {}

/** Moves the focus to a view, unless an input has the focus. Screen readers in browsers read what has the focus. */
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
