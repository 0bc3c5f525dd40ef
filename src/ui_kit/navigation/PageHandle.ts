import type { NativeMessageHandler } from "@/core/host/nativeEvents";

/** A page's own hold on its place in the stack. */
export interface PageHandle<Result = unknown> {
  readonly id: number;
  readonly name: string;
  isOpen(): boolean;
  isOnTop(): boolean;
  /** Takes the page away, wherever it lies; who opened it gets the value. */
  close(value?: Result): void;
  /** Closes all that lies above the page, or above the place where it lay. */
  closeAbove(): void;
  /** Each of these returns the function that ends it; all end with the page. */
  onCovered(listener: () => void): () => void;
  onUncovered(listener: () => void): () => void;
  /** The system's back key and gesture ask here first; true keeps the page open. */
  onBack(handler: () => boolean): () => void;
  onNativeMessage(handler: NativeMessageHandler): () => void;
}
