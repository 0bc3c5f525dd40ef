import type { WebViewProps } from "./WebViewProps";

/** A page's window, with what the phones' web views add to it. */
type PageWindow = Window & typeof globalThis & { ReactNativeWebView?: { postMessage(text: string): void } };

/**
 * Makes a browser's frame behave like a phone's web view. Only pages of the app's own origin can be reached. A
 * browser can't run a script before theirs: they send "pagestart" to their frame as the first thing they do.
 */
export class Frame {
  private hasShownPage = false;

  constructor(
    private readonly element: HTMLIFrameElement,
    private readonly props: () => WebViewProps,
  ) {
    element.addEventListener("pagestart", this.prepare);
    element.addEventListener("load", this.finish);
  }

  load(): void {
    const { address, form } = this.props();
    if (form === undefined) this.element.src = address;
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
    history.back();
  }

  /** The steps taken inside the frame lie in the browser's own history. Once it is gone, they must go too. */
  end(): void {
    this.element.removeEventListener("pagestart", this.prepare);
    this.element.removeEventListener("load", this.finish);
    const steps = this.page?.navigation?.currentEntry?.index ?? 0;
    if (steps > 0) setTimeout(() => history.go(-steps));
  }

  private get page(): PageWindow | undefined {
    return this.element.contentDocument ? (this.element.contentWindow as PageWindow) : undefined;
  }

  private prepare = (): void => {
    const { page } = this;
    if (!page || page.ReactNativeWebView) return;
    const { userAgent, startScript, onStarted } = this.props();
    const tellHistory = () => this.props().onHistory?.(page.navigation?.canGoBack === true);
    const postMessage = (text: string) => {
      const from = page.location.href;
      setTimeout(() => this.props().onMessage?.(text, from));
    };
    this.hasShownPage = true;
    page.ReactNativeWebView = { postMessage };
    if (userAgent) Object.defineProperty(page.navigator, "userAgent", { value: userAgent });
    if (startScript) this.run(startScript);
    page.navigation?.addEventListener("currententrychange", tellHistory);
    tellHistory();
    onStarted?.(page.location.href);
  };

  private finish = (): void => {
    const { page } = this;
    const { address, onFinished, onFailed } = this.props();
    if (page?.location.href === "about:blank") return;
    if (page) this.prepare();
    // The browser's own page about a failed load is out of reach, as those of other sites are.
    const hasFailed = !page && !this.hasShownPage && new URL(address).origin === location.origin;
    if (hasFailed) onFailed?.("net::ERR_FAILED");
    else onFinished?.(page?.location.href ?? address);
  };

  /** From the frame's own empty page, so that the answer takes its place. */
  private submit(address: string, fields: string): void {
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
