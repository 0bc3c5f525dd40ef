import type { ViewProps } from "react-native";
import { isAndroid } from "@/core/host/host";

/**
 * Makes a view answer as soon as a finger touches it. Other buttons wait until it is lifted, and miss a finger that
 * comes before the last one has gone. Android's screen reader presses by an action of its own, an iPhone's by a touch.
 */
export function pressedByTouch(press: () => void): ViewProps {
  const onTouchStart = press;
  if (!isAndroid) return { onTouchStart };
  return { onTouchStart, accessibilityActions: [{ name: "activate" }], onAccessibilityAction: press };
}

/** A phone's digits come from the app's own keypad alone. */
export function listenToKeyboard(_: (key: string) => void): () => void {
  return () => {};
}
