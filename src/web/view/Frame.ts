import { SERVER_FAILURE, type WebViewProps } from "./WebViewProps";

/** The window of a web page, with the object that the phones' web views add to it. */
type PageWindow = Window & typeof globalThis & { ReactNativeWebView?: { postMessage(text: string): void } };

/**
 * Makes a browser's frame behave like a phone's web view, for pages of the app's own origin. In a browser, the app
 * can't run its start script before a page's scripts, so the simulated pages first send the event "pagestart" to their
 * frame.
 */
export class Frame {
  private address = "";
  /** The addresses to go back to, the nearest last. */
  private readonly visited: string[] = [];

  constructor(
    private readonly element: HTMLIFrameElement,
    private readonly props: () => WebViewProps,
  ) {
    element.addEventListener("pagestart", this.prepare);
    element.addEventListener("load", this.finish);
    const { address, form } = props();
    if (form === undefined) this.show(address);
    else this.submit(address, form);
  }

  run(script: string): void {
    try {
      this.page?.eval(script);
    } catch {
      // As on a phone, errors are ignored, for example if the page lacks a function that the script calls.
    }
  }

  get body(): HTMLElement | undefined {
    return this.page?.document.body;
  }

  goBack(): void {
    const address = this.visited.pop();
    if (address) this.show(address);
  }

  /** Uses the page's own `reload`, because showing an address with a fragment again would send no request. */
  reload(): void {
    if (this.page) this.page.location.reload();
    else this.show(this.address);
  }

  private get page(): PageWindow | undefined {
    return this.element.contentDocument ? (this.element.contentWindow as PageWindow) : undefined;
  }

  /** Shows a page without adding to the browser's history, whose back button simulates the phone's back key. */
  private show(address: string): void {
    this.address = address;
    this.element.contentWindow?.location.replace(address);
    this.props().onHistory?.(this.visited.length > 0);
  }

  private prepare = (): void => {
    const { page } = this;
    if (!page || page.ReactNativeWebView) return;
    const { userAgent, startScript, onStarted } = this.props();
    const postMessage = (text: string) => {
      const from = page.location.href;
      setTimeout(() => this.props().onMessage?.(text, from));
    };
    page.ReactNativeWebView = { postMessage };
    if (userAgent) Object.defineProperty(page.navigator, "userAgent", { value: userAgent });
    if (startScript) this.run(startScript);
    page.navigation?.addEventListener("navigate", this.leadOn);
    onStarted?.(page.location.href);
  };

  private leadOn = (event: NavigateEvent): void => {
    const { navigationType, destination, formData } = event;
    if (!this.page || navigationType !== "push" || formData) return;
    event.preventDefault();
    if (this.props().mayGoTo?.(destination.url) === false) return;
    this.visited.push(this.page.location.href);
    this.show(destination.url);
  };

  private finish = (): void => {
    const { page, address } = this;
    const { onFinished, onFailed } = this.props();
    if (page?.location.href === "about:blank") return;
    if (page) this.prepare();
    // Pages of other sites can never be read. An unreadable page of the app's own site is the browser's error page.
    const hasFailed = page ? statusOf(page) >= SERVER_FAILURE : new URL(address).origin === location.origin;
    if (hasFailed) onFailed?.("net::ERR_FAILED");
    else onFinished?.(page?.location.href ?? address);
  };

  /** Sends the form from the frame's empty first page, so that the reply replaces that page. */
  private submit(address: string, fields: string): void {
    this.address = address;
    const page = this.element.contentDocument;
    const form = page?.createElement("form");
    if (!page || !form) return;
    for (const [name, value] of new URLSearchParams(fields)) {
      form.append(Object.assign(page.createElement("input"), { type: "hidden", name, value }));
    }
    Object.assign(form, { action: address, method: "post" });
    page.body.append(form);
    form.submit();
  }
}

function statusOf(page: PageWindow): number {
  const [navigation] = page.performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
  return navigation?.responseStatus ?? 0;
}
