import type { MouseEvent } from "react";
import type { ViewProps } from "react-native";
import { keepsFocus } from "@/ui_kit/forms/ClearButton";

export function pressedByTouch(press: () => void): ViewProps {
  const handlers = {
    ...keepsFocus,
    onPointerDown: press,
    // What comes from a screen reader has no pointer before it.
    onClick: ({ detail }: MouseEvent) => detail === 0 && press(),
  };
  return handlers as ViewProps;
}

/** In a browser the keyboard types too, whatever had the focus before. */
export function listenToKeyboard(onKey: (key: string) => void): () => void {
  const onKeyDown = ({ key }: KeyboardEvent) => {
    if (/^\d$/.test(key)) onKey(key);
    else if (key === "Backspace") onKey("delete");
  };
  (document.activeElement as HTMLElement | null)?.blur();
  window.addEventListener("keydown", onKeyDown);
  return () => window.removeEventListener("keydown", onKeyDown);
}
