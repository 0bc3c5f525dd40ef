import type { MouseEvent } from "react";
import type { ViewProps } from "react-native";
import { keepsFocus } from "@/ui_kit/forms/ClearButton";

export function pressedByTouch(press: () => void): ViewProps {
  const handlers = {
    ...keepsFocus,
    onPointerDown: press,
    // A screen reader's press is a click without a pointer event before it.
    onClick: ({ detail }: MouseEvent) => detail === 0 && press(),
  };
  return handlers as ViewProps;
}

/** Listens to the computer's keyboard. Removes the focus first, so that the digits don't end up in an input as well. */
export function listenToKeyboard(onKey: (key: string) => void): () => void {
  const onKeyDown = ({ key }: KeyboardEvent) => {
    if (/^\d$/.test(key)) onKey(key);
    else if (key === "Backspace") onKey("delete");
  };
  (document.activeElement as HTMLElement | null)?.blur();
  window.addEventListener("keydown", onKeyDown);
  return () => window.removeEventListener("keydown", onKeyDown);
}
