import { type RefObject, useEffect, useRef } from "react";
import type { GestureResponderEvent, View, ViewProps } from "react-native";
import { isCaptchaAppearing, userActed } from "@/core/net/captcha";
import { dialogLayer } from "../dialog/DialogLayer";
import { afterPaint } from "../layout/afterPaint";
import type { PageHandle } from "../navigation/PageHandle";
import { pageStack } from "../navigation/PageStack";
import { readFrom, readInside } from "./screenReader";

type OnPress = ((event: GestureResponderEvent) => void) | undefined;

/** The view that was pressed last on each page. The focus of screen readers returns to it when a dialog closes. */
const pressed = new WeakMap<PageHandle, View>();

export function notePressed(view: View): void {
  if (pageStack.top && !dialogLayer.front) pressed.set(pageStack.top, view);
}

export function noted(onPress: OnPress | null): OnPress {
  if (!onPress) return undefined;
  return (event) => {
    if (isCaptchaAppearing()) return;
    notePressed(event.currentTarget as unknown as View);
    userActed(() => onPress(event));
  };
}

/** Moves the focus of screen readers into a view, such as a dialog, once `isRead` is true. Returns the view's ref. */
export function useReadInside(isRead: boolean): RefObject<View | null> {
  const view = useRef<View>(null);
  useEffect(() => {
    if (isRead) return afterPaint(() => view.current && readInside(view.current));
  }, [isRead]);
  return view;
}

/** Moves the focus of screen readers back to the page when nothing covers it any more. */
export function useReadAgain(isCovered: boolean): void {
  useEffect(() => {
    if (!isCovered) return;
    const page = pageStack.top;
    const opener = page && pressed.get(page);
    return () => {
      // Restores the view that opened the panel or dialog. A view that was pressed inside a panel may no longer exist.
      if (page && opener) pressed.set(page, opener);
      afterPaint(() => {
        const view = pageStack.top && pressed.get(pageStack.top);
        if (view && !dialogLayer.front) readFrom(view);
      });
    };
  }, [isCovered]);
}

/**
 * Hides a covered view from screen readers. In browsers, the `aria-modal` of the dialog does this. `collapsable` is
 * false, because React Native could otherwise replace the view, which closes the keyboard of an input in it.
 */
export function unread(isCovered: boolean): ViewProps {
  return {
    collapsable: false,
    accessibilityElementsHidden: isCovered,
    importantForAccessibility: isCovered ? "no-hide-descendants" : "auto",
  };
}
