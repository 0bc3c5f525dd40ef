import { type RefObject, useEffect, useRef } from "react";
import type { GestureResponderEvent, View, ViewProps } from "react-native";
import { dialogLayer } from "../dialog/DialogLayer";
import { afterPaint } from "../layout/afterPaint";
import type { PageHandle } from "../navigation/PageHandle";
import { pageStack } from "../navigation/PageStack";
import { readFrom, readInside } from "./screenReader";

type OnPress = ((event: GestureResponderEvent) => void) | null | undefined;

/** What was pressed last on each page: there a screen reader goes on when a dialog has closed. */
const pressed = new WeakMap<PageHandle, View>();

export function notePressed(view: View): void {
  if (pageStack.top && !dialogLayer.front) pressed.set(pageStack.top, view);
}

export function noted(onPress: OnPress): OnPress {
  if (!onPress) return onPress;
  return (event) => {
    notePressed(event.currentTarget as unknown as View);
    onPress(event);
  };
}

/** Leads a screen reader into what lies over a page, as soon as that is to be read. */
export function useReadInside(isRead: boolean): RefObject<View | null> {
  const view = useRef<View>(null);
  useEffect(() => {
    if (isRead) return afterPaint(() => view.current && readInside(view.current));
  }, [isRead]);
  return view;
}

/** Leads a screen reader back to the page when nothing lies over that any more. */
export function useReadAgain(isCovered: boolean): void {
  useEffect(() => {
    if (!isCovered) return;
    const page = pageStack.top;
    const opener = page && pressed.get(page);
    return () => {
      // What was pressed since then may have lain over the page, and be gone.
      if (page && opener) pressed.set(page, opener);
      afterPaint(() => {
        const view = pageStack.top && pressed.get(pageStack.top);
        if (view && !dialogLayer.front) readFrom(view);
      });
    };
  }, [isCovered]);
}

/**
 * Keeps from screen readers what lies beneath something else. A browser's know it by `aria-modal`. A phone leaves out
 * views that do nothing: one that came and went with this would take the keyboard from an input in it.
 */
export function unread(isCovered: boolean): ViewProps {
  return {
    collapsable: false,
    accessibilityElementsHidden: isCovered,
    importantForAccessibility: isCovered ? "no-hide-descendants" : "auto",
  };
}
