import { debugPrint } from "@/core/log";
import { DOUBLE_TAP } from "./doubleTap";
import { pageStack } from "./PageStack";
import type { PageArguments, PageName, PageResult } from "./pages";

/** Pages that need no arguments can be opened by their name alone. */
type Arguments<N extends PageName> =
  undefined extends PageArguments<N> ? [args?: PageArguments<N>] : [args: PageArguments<N>];

type Result<N extends PageName> = Promise<PageResult<N> | undefined>;

/**
 * Opens a page, and completes with its result when it closes. For the second tap of a double tap, no page opens and the
 * promise never completes, so that the caller acts only once.
 */
export function pushPage<N extends PageName>(name: N, ...[args]: Arguments<N>): Result<N> {
  if (hasJustOpened(name, args)) return new Promise(() => {});
  return pageStack.push(name, args).result as Result<N>;
}

/** Whether the same page is already on top, and was opened less than `DOUBLE_TAP` ago. */
function hasJustOpened(name: PageName, args: unknown): boolean {
  const { top } = pageStack;
  const isRecent = top !== undefined && Date.now() - top.openedAt < DOUBLE_TAP;
  return isRecent && top.name === name && plainValuesOf(top.args) === plainValuesOf(args);
}

/** Returns the arguments as a text, without objects and callbacks, which may be new for each tap. */
function plainValuesOf(args: unknown = {}): string {
  return JSON.stringify(args, (key, value) => (key && typeof value === "object" ? undefined : value));
}

type OpenedByName = { [N in PageName]: undefined extends PageArguments<N> ? N : never }[PageName];

/** Renders a page invisibly, so that it appears at once when it is pushed without arguments. */
export function preparePage(name: OpenedByName): void {
  pageStack.prepare(name);
}

/** Opens a page in place of the one on top. */
export function pushReplacementPage<N extends PageName>(name: N, ...[args]: Arguments<N>): Result<N> {
  debugPrint(`now page:  ${pageStack.top?.name} ===> replace page: ${name}`);
  return pageStack.replaceTop(name, args).result as Result<N>;
}

/** Closes every page and opens this one. */
export function resetToPage<N extends PageName>(name: N, ...[args]: Arguments<N>): Result<N> {
  return pageStack.reset(name, args).result as Result<N>;
}

/** Closes all pages above the topmost one with this name. Returns false if no page has this name. */
export function closeDownTo(name: PageName): boolean {
  return pageStack.closeDownToName(name);
}

/** Called by back arrows. Closes the page on top, unless a handler of `page.onBack` keeps it open. */
export function goBack(): void {
  pageStack.goBack();
}

/** Closes the page on top. Only for code that belongs to no page, because a page closes itself with `page.close`. */
export function closeTopPage(value?: unknown): void {
  pageStack.top?.close(value);
}
