import type { NativeMessageHandler } from "@/core/host/nativeEvents";

/** Lets a page control and observe its place in the stack of open pages. */
export interface PageHandle<Result = unknown> {
  readonly id: number;
  readonly name: string;
  isOpen(): boolean;
  isOnTop(): boolean;
  /**
   * Whether the page shows the data of another user than the current one. A page must check this before it saves
   * anything by itself or after a request. Also works after the page has closed. A tab can't check its work this way,
   * because the page with the tabs belongs to whoever has logged in.
   */
  isSomebodyElses(): boolean;
  /** Closes the page, even if others are above it, unless it is the only one. `value` is the page's result. */
  close(value?: Result): void;
  /** Closes all pages above this one. If this page has closed, the pages above its former place close. */
  closeAbove(): void;
  /** Each `on…` function returns a function that ends the subscription. All subscriptions end when the page closes. */
  onCovered(listener: () => void): () => void;
  onUncovered(listener: () => void): () => void;
  /**
   * Calls `handler` when the user presses the back key or the back arrow. If it returns true, the page stays open. While
   * there is a handler, an iPhone's user can't go back by swiping.
   */
  onBack(handler: () => boolean): () => void;
  onNativeMessage(handler: NativeMessageHandler): () => void;
}
