import type { ViewProps } from "react-native";

/**
 * Makes a view answer as soon as a finger touches it. Other buttons wait until it is lifted, and miss a finger that
 * comes before the last one has gone. A screen reader presses by an action of its own.
 */
export function pressedByTouch(press: () => void): ViewProps {
  return {
    onTouchStart: press,
    accessibilityActions: [{ name: "activate" }],
    onAccessibilityAction: press,
  };
}

/** A phone's digits come from the app's own keypad alone. */
export function listenToKeyboard(_: (key: string) => void): () => void {
  return () => {};
}
