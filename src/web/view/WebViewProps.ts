import type { Ref } from "react";

/** From this HTTP status on, a failure is shown in place of the reply's page. */
export const SERVER_FAILURE = 500;

/** The functions of a mounted web view. */
export interface WebViewHandle {
  /** Runs a script without waiting for it. Its errors are ignored. */
  run(script: string): void;
  goBack(): void;
  /** Loads the current page again. */
  reload(): void;
  /** Completes with a PNG of the page, in base64. */
  capture(): Promise<string>;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** The page to load first. It must not change later, because another address needs a new web view. */
  address: string;
  /** Form fields to send with the request, as "name=value&…". */
  form?: string;
  userAgent?: string;
  /** Runs in every page before its own scripts. */
  startScript?: string;
  /** Called with a text that a page has posted, and the page's address or origin. */
  onMessage?: (text: string, from: string) => void;
  /** Returns false if the web view must not open the address. */
  mayGoTo?: (address: string) => boolean;
  /** Called when the history has changed, with whether there is a page to go back to. */
  onHistory?: (canGoBack: boolean) => void;
  onStarted?: (address: string) => void;
  onFinished?: (address: string) => void;
  onFailed?: (description: string) => void;
  /**
   * Called when the phone has ended the page's process, for example because memory is short. Only a new web view can
   * show the page again. `address` is the last one that was shown.
   */
  onGone?: (address?: string) => void;
}
