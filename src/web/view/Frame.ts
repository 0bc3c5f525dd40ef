import { SERVER_FAILURE, type WebViewProps } from "./WebViewProps";

/** A page's window, with what the phones' web views add to it. */
type PageWindow = Window & typeof globalThis & { ReactNativeWebView?: { postMessage(text: string): void } };

/**
 * Makes a browser's frame behave like a phone's web view. Only pages of the app's own origin can be reached. A
 * browser can't run a script before theirs: they send "pagestart" to their frame as the first thing they do.
 */
export class Frame {
  private address = "";
  /** Where the way back leads, the nearest last. */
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
      // As on a phone, a page that lacks what it is asked for is left alone.
    }
  }

  get body(): HTMLElement | undefined {
    return this.page?.document.body;
  }

  goBack(): void {
    const address = this.visited.pop();
    if (address) this.show(address);
  }

  /** A page about a failure of the server has the same address: only its own reload asks for it again. */
  reload(): void {
    if (this.page) this.page.location.reload();
    else this.show(this.address);
  }

  private get page(): PageWindow | undefined {
    return this.element.contentDocument ? (this.element.contentWindow as PageWindow) : undefined;
  }

  /**
   * Each page takes the place of the one before. Steps of their own would lie in the browser's history, whose back
   * button is the phone's back key.
   */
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
    // The browser's own page about a failed load is out of reach, as those of other sites are.
    const hasFailed = page ? statusOf(page) >= SERVER_FAILURE : new URL(address).origin === location.origin;
    if (hasFailed) onFailed?.("net::ERR_FAILED");
    else onFinished?.(page?.location.href ?? address);
  };

  /** Sends the form from the frame's own empty page, so that the answer takes its place. */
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
