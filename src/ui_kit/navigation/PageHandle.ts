import type { NativeMessageHandler } from "@/core/host/nativeEvents";

/** Lets a page control and observe its place in the stack of open pages. */
export interface PageHandle<Result = unknown> {
  readonly id: number;
  readonly name: string;
  isOpen(): boolean;
  isOnTop(): boolean;
  /** Closes the page, even if others are above it. `value` is its result. */
  close(value?: Result): void;
  /** Closes all pages above this one, or above its former place if it has closed. */
  closeAbove(): void;
  /** Like the functions below, returns a function that ends the subscription. All subscriptions end with the page. */
  onCovered(listener: () => void): () => void;
  onUncovered(listener: () => void): () => void;
  /**
   * Calls `handler` for the back key. If it returns true, the page stays open. Meanwhile an iPhone's user can't swipe
   * back.
   */
  onBack(handler: () => boolean): () => void;
  onNativeMessage(handler: NativeMessageHandler): () => void;
}
