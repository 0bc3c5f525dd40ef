import type { Ref } from "react";

/** Replies from this status on have no page that is worth showing. */
export const SERVER_FAILURE = 500;

/** What the app does with a web view once it is there. */
export interface WebViewHandle {
  /** Doesn't wait; what the page refuses is dropped. */
  run(script: string): void;
  goBack(): void;
  /** Tries again what couldn't be loaded. */
  reload(): void;
  /** Completes with a PNG of the page, in base64. */
  capture(): Promise<string>;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** Loaded once. Another address needs another web view. */
  address: string;
  /** Sent along, as a web page's own form would be. */
  form?: string;
  userAgent?: string;
  /** Runs in every page before its own scripts. */
  startScript?: string;
  /** A text that a page posted, and the address or origin that it came from. */
  onMessage?: (text: string, from: string) => void;
  /** False keeps the web view where it is. */
  mayGoTo?: (address: string) => boolean;
  /** Whether there is a page to go back to. */
  onHistory?: (canGoBack: boolean) => void;
  onStarted?: (address: string) => void;
  onFinished?: (address: string) => void;
  onFailed?: (description: string) => void;
  /**
   * The phone has ended the page's process, as it does when memory is short: only another web view shows it again.
   * `address` is where it stood.
   */
  onGone?: (address?: string) => void;
}
