import { AccessibilityInfo, TextInput, type View } from "react-native";
import { isAndroid } from "@/core/host/host";

/** What React Native knows of a view beside its own types. */
interface Element {
  tagName: string;
  textContent: string;
  children: Iterable<Element>;
  contains: (other: unknown) => boolean;
}

/** In milliseconds: a button that was just pressed would cut off what comes at once. */
const AFTER_PRESS = 100;

export function announce(text: string): void {
  setTimeout(() => AccessibilityInfo.announceForAccessibility(text), AFTER_PRESS);
}

/** Leads a screen reader to a view. TalkBack follows what looks like a finger; other requests it may drop. */
export function readFrom(view: View): void {
  AccessibilityInfo.sendAccessibilityEvent(view, isAndroid ? "viewHoverEnter" : "focus");
}

/** Leads a screen reader to the first text in what has come into view. Whoever is typing there stays at the input. */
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
