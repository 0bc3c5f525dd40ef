import { isValidElement, type ReactElement, type ReactNode } from "react";
import { beforeEach, vi } from "vitest";
import { offerNewLogins } from "../src/app/loginExpired";
import { dialogLayer } from "../src/ui_kit/dialog/DialogLayer";
import { toast } from "../src/ui_kit/dialog/toast";
import { pageStack } from "../src/ui_kit/navigation/PageStack";

/** For tests of page states. These functions read and press what the user would see, without rendering any view. */

const idsOf = () => pageStack.open.map(({ id }) => id);

pageStack.connect({
  prepare: () => {},
  push: (_, id) => pageStack.changed([...idsOf(), id]),
  replaceTop: (_, id) => pageStack.changed([...idsOf().slice(0, -1), id]),
  keep: (ids, added) => pageStack.changed(added ? [...ids, added.id] : ids),
  setSwipeBack: () => {},
});

offerNewLogins();

/** Removes the toast and all dialogs. Each test begins with this. */
export function closeDialogs(): void {
  toast.hide();
  for (const { builder, key } of dialogLayer.dialogs) {
    dialogLayer.remove(builder);
    dialogLayer.removed(key);
  }
}

beforeEach(closeDialogs);

/** Returns the names of the open pages, from the lowest to the one on top. */
export function openPages(): string[] {
  return pageStack.open.map(({ name }) => name);
}

/** Returns the texts of the dialog on top. */
export function dialogText(): string {
  return textOf(partsOfDialog());
}

export function toastText(): string {
  return toast.text;
}

export function pressInDialog(text: string): void {
  const button = elementsIn(partsOfDialog()).find(({ props }) => props.onPress && textOf(props) === text);
  if (!button) throw new Error(`No dialog offers ${text}`);
  button.props.onPress();
}

/** Types a trade password or an SMS code on the app's own keypad, as soon as the keypad is open. */
export async function typeCode(digits: string): Promise<void> {
  const sheet = await vi.waitFor(() => {
    const found = elementsIn(partsOfDialog()).find(({ props }) => props.entry?.stage === "typing");
    if (!found) throw new Error("There is no keypad");
    return found;
  });
  for (const digit of digits) sheet.props.entry.press(digit);
}

function partsOfDialog(): ReactNode[] {
  return dialogLayer.visible.findLast(({ isClosing }) => !isClosing)?.builder.children ?? [];
}

// biome-ignore lint/suspicious/noExplicitAny: views of all kinds
type AnyElement = ReactElement<any>;

function elementsIn(node: ReactNode): AnyElement[] {
  if (Array.isArray(node)) return node.flatMap(elementsIn);
  if (!isValidElement(node)) return [];
  const { children, data = [], renderItem } = (node as AnyElement).props;
  const rows = renderItem ? data.map((item: unknown, index: number) => renderItem({ item, index })) : [];
  return [node as AnyElement, ...elementsIn(children), ...elementsIn(rows)];
}

function textOf(part: unknown): string {
  if (typeof part === "string") return part;
  if (Array.isArray(part)) return part.map(textOf).join("");
  if (isValidElement(part)) return textOf(part.props);
  const { text, children } = (part ?? {}) as { text?: string; children?: ReactNode };
  return text ?? (children === undefined ? "" : textOf(children));
}
