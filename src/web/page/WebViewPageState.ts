import { autorun } from "mobx";
import { Analytics, type EventProperties } from "@/core/Analytics";
import { device } from "@/core/device/device";
import { AppVersionInfo } from "@/core/device/identity";
import { LoginStateEvent, UserInfoRefreshedEvent } from "@/core/events";
import { isAndroid } from "@/core/host/host";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { onReturn } from "@/core/onReturn";
import { record, text } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import { pause } from "@/core/time";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { type OpenPage, pageStack } from "@/ui_kit/navigation/PageStack";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { forgetWebPhotos } from "@/ui_kit/photos/photoFiles";
import { Caller, type RightAction, readMessage, type WebPage } from "../bridge/Caller";
import { cameraScript } from "../bridge/camera";
import { channelScript } from "../bridge/channelScript";
import { copyingScript } from "../bridge/copying";
import { mayUse } from "../bridge/forEverySite";
import { buildJsChannels } from "../bridge/pageChannels";
import { isOwnSite, isWebAddress, onlyOn, originOf, ownOrigins } from "../ownSites";
import type { WebViewHandle } from "../view/WebViewProps";
import { sessionToken, withoutAddedParameters } from "./addedParameters";
import { renewalScript, withoutSecrets } from "./pageAddress";

const ChannelMessage = record({ channel: text.or(""), message: text.or(""), word: text });

/** The community's start page, which is loaded again when the user returns to the app. */
const REFRESHED_ON_RETURN = "community/#/home";

interface WebPageOptions {
  url: string;
  title?: string;
  /** The app's page that contains the web page. */
  page: PageHandle;
  /** Whether the web page is only a part of `page`, such as a tab. It can neither close nor replace `page` then. */
  isPart: boolean;
}

/** Lets a web view that offers `androidBridge` load pages from its cache first. */
const CACHE_SCRIPT = 'if (window.androidBridge) { window.androidBridge.setCacheMode("force-cache"); }';

/** When the user presses a text for long, passes the selected text to the page's own `CopyChannel`, if it has one. */
const COPY_SCRIPT = `document.oncontextmenu = function () {
  if (window.CopyChannel) window.CopyChannel.postMessage(window.getSelection().toString());
};`;

const CAPTURE_DELAY = 20;

/** The state of a web page: its app bar, its loading, and the messages between the page and the app. */
export class WebViewPageState implements PageState, WebPage {
  title: string | undefined;
  hideAppBar: boolean;
  rightActions: RightAction[] = [];
  /** "refused" if the address isn't a web address. Nothing is loaded then. */
  status: "loading" | "shown" | "failed" | "refused" = "loading";
  canGoBack = false;
  isVersionKnown = AppVersionInfo.current.version !== "";
  /** The address to load. Each load creates a new web view, which is identified by `round`. */
  address: string;
  round = 0;

  webView: WebViewHandle | null = null;
  readonly life = new Lifetime();
  private readonly diagnostics: EventProperties = {};
  private readonly channels = buildJsChannels();
  private readonly generation = sessionStore.generation;
  private readonly openedAt = Date.now();
  /** A secret in each message from our own pages, by which the app recognises these messages. */
  private readonly word = device.newUuid();

  constructor(private readonly options: WebPageOptions) {
    this.address = options.url;
    if (!isWebAddress(options.url)) this.status = "refused";
    this.title = options.title;
    this.hideAppBar = options.url.toLowerCase().includes("fullscreen=true");
    observed(this, { autoBind: true });
  }

  start(): void {
    const { life } = this;
    const { page } = this.options;
    AppVersionInfo.load().then(this.versionLoaded);
    life.on(LoginStateEvent, ({ name }) => (name === "user_logon" ? this.tellLogin() : this.tellLogout()));
    life.on(UserInfoRefreshedEvent, this.tellLogin);
    life.add(page.onCovered(() => this.run("window.didPushNext();")));
    life.add(page.onUncovered(() => this.run("window.didPopNext();")));
    onReturn(life, () => this.returnedToApp());
    life.add(() => {
      // Deletes only photos that were taken since this page opened. Web pages below may not have sent theirs yet.
      forgetWebPhotos(this.openedAt).catch(() => {});
      Analytics.onEvent("qloJournal-WebViewPage", this.diagnostics);
    });
    this.followHistory();
  }

  get isReplaceable(): boolean {
    return !this.options.isPart && this.options.page.isOnTop();
  }

  /** Runs a script in the web page without waiting for it, but never in a page that another user has opened. */
  run(script: string): void {
    if (!sessionStore.isSomebodyElses(this.generation)) this.webView?.run(script);
  }

  /** Runs at the start of each page. Strict mode keeps the page's functions from reading the secrets in this script. */
  get startScript(): string {
    const channels = channelScript([...this.channels.keys()], this.word);
    const renewal = isOwnSite(this.address) ? onlyOn(ownOrigins, renewalScript()) : "";
    const scripts = [CACHE_SCRIPT, channels, copyingScript(), isAndroid ? cameraScript() : "", renewal];
    return `"use strict";\n${scripts.join("\n")}`;
  }

  setTitle(title: string | undefined): void {
    this.title = title;
  }

  setAppBarHidden(isHidden: boolean): void {
    this.hideAppBar = isHidden;
  }

  setRightActions(actions: RightAction[]): void {
    this.rightActions = actions;
  }

  goBack(): void {
    if (this.canGoBack) this.webView?.goBack();
    else this.close();
  }

  close(value?: unknown): void {
    if (!this.options.isPart) this.options.page.close(value);
  }

  get pagesAbove(): OpenPage[] {
    return pageStack.open.slice(pageStack.heightOf(this.options.page.id) + 1);
  }

  /** Closes all pages above this one, or above its former place if this page has closed. */
  uncover(): void {
    this.options.page.closeAbove();
  }

  /** Completes with a PNG in base64. */
  async capture(): Promise<string | undefined> {
    await pause(CAPTURE_DELAY);
    return this.webView?.capture();
  }

  /** Loads the page again. The first page gets a new web view, because its address may contain an earlier session. */
  retry(): void {
    if (!this.canGoBack) {
      this.load(this.address);
      return;
    }
    this.status = "loading";
    this.webView?.reload();
  }

  /** Called when the phone has ended the page's process. Loads `address`, the page that was shown last. */
  gone(address = ""): void {
    this.load(isWebAddress(address) ? address : this.address);
  }

  /**
   * Whether this web view may open the address. Our own pages can't open another site here, because the web view's user
   * agent contains the session's token. The other site gets a page of its own, or a new web view here if the address
   * was only a redirect.
   */
  mayGoTo(address: string): boolean {
    if (!isOwnSite(this.address) || originOf(address) === undefined || isOwnSite(address)) return true;
    const url = withoutAddedParameters(address);
    if (this.status === "loading") this.load(url);
    else pushPage("WebViewPage", { url });
    return false;
  }

  /** Called when the user comes to the page or back to the app. Reloads a page that has failed. */
  cameIntoView(): void {
    if (this.status === "failed") this.retry();
  }

  created(webView: WebViewHandle | null): void {
    this.webView = webView;
    if (webView) this.diagnostics.WBCreated = "success";
  }

  started(address: string): void {
    this.diagnostics.WBPageStart = withoutSecrets(address);
  }

  finished(address: string): void {
    this.status = "shown";
    this.diagnostics.WBPageFinish = withoutSecrets(address);
    this.run(COPY_SCRIPT);
  }

  failed(description: string): void {
    this.status = "failed";
    this.diagnostics.WBResourceErr = description;
  }

  historyChanged(canGoBack: boolean): void {
    this.canGoBack = canGoBack;
  }

  /**
   * Handles a text that the page at the address `from` has posted. Older web views on Android give the same address for
   * frames in the page, so a message without the secret word is treated like one from another site.
   */
  onMessage(message: string, from: string): void {
    const posted = readMessage(ChannelMessage, message);
    const caller = new Caller(this, isOwnSite(from) && posted?.word !== this.word ? "" : from);
    if (posted && mayUse(caller, posted.channel)) this.channels.get(posted.channel)?.(caller, posted.message);
  }

  private load(address: string): void {
    this.address = address;
    this.round++;
    this.status = "loading";
    this.canGoBack = false;
  }

  private versionLoaded(): void {
    this.isVersionKnown = true;
  }

  private returnedToApp(): void {
    const { url, page } = this.options;
    if (page.isOnTop() && url.includes(REFRESHED_ON_RETURN)) this.load(url);
    else this.cameIntoView();
  }

  private tellLogin(): void {
    this.tellOwnSites(`window.loginFinished(${JSON.stringify(sessionToken())});`);
  }

  private tellLogout(): void {
    this.tellOwnSites("window.logoutFinished();");
  }

  /** Runs a script on our own sites. First renews the session in the address, because the page may reload itself. */
  private tellOwnSites(script: string): void {
    this.run(onlyOn(ownOrigins, `${renewalScript()} ${script}`));
  }

  /** While the app bar is shown, the phone's back key first goes back within the web page, as the bar's button does. */
  private followHistory(): void {
    let release = () => {};
    const end = autorun(() => {
      release();
      release = () => {};
      if (this.canGoBack && !this.hideAppBar) release = this.options.page.onBack(this.stepBack);
    });
    this.life.add(() => {
      end();
      release();
    });
  }

  private stepBack(): boolean {
    this.goBack();
    return true;
  }
}
