import type { NativeMessageHandler } from "@/core/host/nativeEvents";

/** Lets a page control and observe its place in the stack of open pages. */
export interface PageHandle<Result = unknown> {
  readonly id: number;
  readonly name: string;
  isOpen(): boolean;
  isOnTop(): boolean;
  /** Closes the page, even if others are above it. The code that opened the page gets `value` as the result. */
  close(value?: Result): void;
  /** Closes all pages above this one. If this one has closed already, closes all above the place where it was. */
  closeAbove(): void;
  /**
   * Calls `listener` when another page covers this one. Like the functions below, returns a function that ends the
   * subscription. All subscriptions end when the page closes.
   */
  onCovered(listener: () => void): () => void;
  onUncovered(listener: () => void): () => void;
  /**
   * Calls `handler` when the user presses the back key. If it returns true, the page stays open. On iPhones the page
   * can't be swiped away while there is a handler.
   */
  onBack(handler: () => boolean): () => void;
  onNativeMessage(handler: NativeMessageHandler): () => void;
}
