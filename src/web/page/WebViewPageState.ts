import { autorun } from "mobx";
import { Analytics, type EventProperties } from "@/core/Analytics";
import { device } from "@/core/device/device";
import { AppVersionInfo } from "@/core/device/identity";
import { LoginStateEvent, UserInfoRefreshedEvent } from "@/core/events";
import { isAndroid } from "@/core/host/host";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { record, text } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import { pause } from "@/core/time";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { type OpenPage, pageStack } from "@/ui_kit/navigation/PageStack";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { forgetWebPhotos } from "@/ui_kit/photos/photoFiles";
import { onReturn } from "@/ui_kit/state/onReturn";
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

/** The community's first page is made anew when the user comes back to the app. */
const REFRESHED_ON_RETURN = "community/#/home";

interface WebPageOptions {
  url: string;
  title?: string;
  /** The page of the app that it is shown in. */
  page: PageHandle;
  /** Whether it is only a part of that page, such as a tab, and so can neither close nor replace it. */
  isPart: boolean;
}

/** Where the host's own web view is at work, pages come from its cache first. */
const CACHE_SCRIPT = 'if (window.androidBridge) { window.androidBridge.setCacheMode("force-cache"); }';

/** Tells a page that takes over the copying of texts itself what is selected. */
const COPY_SCRIPT = `document.oncontextmenu = function () {
  if (window.CopyChannel) window.CopyChannel.postMessage(window.getSelection().toString());
};`;

const CAPTURE_DELAY = 20;

/** One web page in the app: what surrounds it, and what it is told. */
export class WebViewPageState implements PageState, WebPage {
  title: string | undefined;
  hideAppBar: boolean;
  rightActions: RightAction[] = [];
  /** What is no web address is refused: nothing is loaded. */
  status: "loading" | "shown" | "failed" | "refused" = "loading";
  canGoBack = false;
  isVersionKnown = AppVersionInfo.current.version !== "";
  /** Each address is loaded in a web view of its own, which the round tells from the one before. */
  address: string;
  round = 0;

  webView: WebViewHandle | null = null;
  readonly life = new Lifetime();
  private readonly diagnostics: EventProperties = {};
  private readonly channels = buildJsChannels();
  private readonly generation = sessionStore.generation;
  private readonly openedAt = Date.now();
  /** The app knows the messages of our own pages by this word. */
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
      // Web pages beneath this one may not have sent their own photos yet.
      forgetWebPhotos(this.openedAt).catch(() => {});
      Analytics.onEvent("qloJournal-WebViewPage", this.diagnostics);
    });
    this.followHistory();
  }

  get isReplaceable(): boolean {
    return !this.options.isPart && this.options.page.isOnTop();
  }

  /** Doesn't wait. Without a web view there is nobody to run it, and what another user has opened learns nothing more. */
  run(script: string): void {
    if (!sessionStore.isSomebodyElses(this.generation)) this.webView?.run(script);
  }

  /** Gives each page its channels. In a strict script, functions that it calls can't read its text. */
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

  /** Closes all that lies above the page, or above the place where it lay. */
  uncover(): void {
    this.options.page.closeAbove();
  }

  /** Completes with a PNG in base64. */
  async capture(): Promise<string | undefined> {
    await pause(CAPTURE_DELAY);
    return this.webView?.capture();
  }

  /** The first page is made anew: what failed then may have been meant for an earlier session. */
  retry(): void {
    if (!this.canGoBack) {
      this.load(this.address);
      return;
    }
    this.status = "loading";
    this.webView?.reload();
  }

  /** The user goes on where the phone has ended the page. */
  gone(address = ""): void {
    this.load(isWebAddress(address) ? address : this.address);
  }

  /**
   * A page of ours doesn't turn into one of another site, which would go on under the name of the user. That one gets
   * a page of its own, or this one's place when the address only led there.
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
   * A text that the page posted; `from` is where it stood then. Older web views of Android give a frame's message the
   * address of the page around it: without the word of ours it is nobody's.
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

  /** A page may load itself again when it is told. */
  private tellOwnSites(script: string): void {
    this.run(onlyOn(ownOrigins, `${renewalScript()} ${script}`));
  }

  /** The system's back goes back in the page first, where the bar shows the same way back. */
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
