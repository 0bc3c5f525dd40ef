import type { ViewProps } from "react-native";
import { isAndroid } from "@/core/host/host";

/**
 * Calls `press` as soon as a finger touches the view. Ordinary buttons wait until the finger is lifted, and miss a
 * second finger meanwhile. Android's screen reader presses by an accessibility action, an iPhone's by a touch.
 */
export function pressedByTouch(press: () => void): ViewProps {
  const onTouchStart = press;
  if (!isAndroid) return { onTouchStart };
  return { onTouchStart, accessibilityActions: [{ name: "activate" }], onAccessibilityAction: press };
}

/** Does nothing, because on a phone digits are only typed on the app's keypad. */
export function listenToKeyboard(_: (key: string) => void): () => void {
  return () => {};
}
