import { AccessibilityInfo, TextInput, type View } from "react-native";
import { isAndroid } from "@/core/host/host";

/** The fields of a view that React Native's types lack. */
interface Element {
  tagName: string;
  textContent: string;
  children: Iterable<Element>;
  contains: (other: unknown) => boolean;
}

/** In milliseconds. The delay of announcements. Otherwise the text of the pressed button would cut them off. */
const AFTER_PRESS = 100;

export function announce(text: string): void {
  setTimeout(() => AccessibilityInfo.announceForAccessibility(text), AFTER_PRESS);
}

/**
 * Moves the focus of screen readers to a view. On Android this simulates a finger, because TalkBack may ignore other
 * requests.
 */
export function readFrom(view: View): void {
  AccessibilityInfo.sendAccessibilityEvent(view, isAndroid ? "viewHoverEnter" : "focus");
}

/** Moves the focus of screen readers to the first text in a new view, unless the user is typing in the view. */
export function readInside(view: View): void {
  const element = view as unknown as Element;
  const input = TextInput.State.currentlyFocusedInput();
  if (input && element.contains(input)) return;
  const text = firstText(element);
  if (text) readFrom(text as unknown as View);
  else AccessibilityInfo.sendAccessibilityEvent(view, "focus");
}

function firstText(view: Element): Element | undefined {
  if (view.tagName === "RN:Paragraph") return view.textContent ? view : undefined;
  for (const part of view.children) {
    const text = firstText(part);
    if (text) return text;
  }
  return undefined;
}
