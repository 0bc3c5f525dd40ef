import { reaction } from "mobx";
import { type FollowHomeVO, followApi, type UserQuoteVO } from "@/api/market/follow";
import type { ArticleVO } from "@/api/market/news";
import { eventBus } from "@/core/EventBus";
import { BaseConfigEvent, LoginStateEvent, TabsRefreshEvent, UserInfoRefreshedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { saveProfitDate, transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { afterPaint } from "@/ui_kit/layout/afterPaint";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader } from "@/ui_kit/state/Loader";
import { keepLook, readLastLook } from "../common/lastLook";
import { ConfiguredSections } from "./ConfiguredSections";
import { inviteNewcomer } from "./inviteNewcomer";
import { QuickEntries } from "./QuickEntries";

/** What nobody waits for begins once the start has settled. */
const LATER = 1_000;

/** By then the configuration has been read on the first start, or can't be had. */
const CONFIGURED = 2_500;

/** The tab that the app opens with. It stands at once, from what is kept on the phone; the figures follow. */
export class TrendsMainTabState implements PageState {
  showAssets = true;
  readonly configured = new ConfiguredSections();
  readonly quickEntries = new QuickEntries();
  /** On the very first start nothing is known yet of what will stand beneath the banners. */
  isBare = this.quickEntries.list.length === 0 && this.configured.adSlots.length === 0;

  /** Whether it is the tab that is chosen. */
  private isInView = true;
  readonly life = new Lifetime();
  private readonly lastLook = readLastLook();
  private readonly home = new Loader({
    life: this.life,
    load: loadFollowHome,
    onFailed: toastRequestFailure,
  });

  constructor(private readonly page: PageHandle) {
    observed(this, { autoBind: true });
  }

  start(): void {
    const { life, quickEntries } = this;
    life.add(reaction(() => this.home.value, keepForOthers));
    life.on(LoginStateEvent, ({ name }) => name === "user_logout" && quickEntries.forgetChoice());
    life.on(UserInfoRefreshedEvent, () => {
      this.readConfiguration();
      quickEntries.loadChoice();
      // What is under way is new enough, and is there sooner.
      if (!this.home.isLoading) this.home.renew();
    });
    life.on(BaseConfigEvent, this.readConfiguration);
    life.on(TabsRefreshEvent, () => quickEntries.loadChoice());
    life.add(this.page.onUncovered(this.catchUp));
    life.add(afterPaint(() => this.home.load()));
    life.after(LATER, openWatchList);
    if (this.isBare) life.after(CONFIGURED, this.readConfiguration);
    inviteNewcomer({ page: this.page, life, isInView: () => this.isInView });
  }

  setInView(isInView: boolean): void {
    this.isInView = isInView;
    this.catchUp();
  }

  /** What failed is tried again for whoever comes back to it. */
  private catchUp(): void {
    if (this.isInView) this.home.retry();
  }

  /** For the user. The recommended funds ask for their yields again when they are read anew. */
  refresh(): Promise<void> {
    this.configured.read();
    eventBus.fire(new TabsRefreshEvent());
    return this.home.load();
  }

  private readConfiguration(): void {
    this.configured.read();
    this.quickEntries.readConfig();
    this.isBare = false;
  }

  get news(): ArticleVO[] {
    return this.home.value?.newsInfoList ?? [];
  }

  /** News are on their way. */
  get isWaiting(): boolean {
    return this.home.status === "loading";
  }

  get quote(): UserQuoteVO | undefined {
    return this.ownReply?.userQuote;
  }

  /** Until the first reply, the tab begins as it did last, or as it does for most who have a fund account. */
  get showsHoldings(): boolean {
    if (!sessionStore.isLoggedIn) return false;
    if (this.ownReply) return this.quote !== undefined;
    const { user } = sessionStore;
    return this.lastLook.hasHoldings ?? (!user || user.clientInfo !== undefined);
  }

  /** A reply to an earlier session says nothing of the present user. What changes the generation changes the token. */
  private get ownReply(): FollowHomeVO | undefined {
    const { token, generation } = sessionStore;
    const { value } = this.home;
    return token && value?.generation === generation ? value : undefined;
  }

  toggleShowAssets(): void {
    this.showAssets = !this.showAssets;
  }
}

async function loadFollowHome() {
  const { generation } = sessionStore;
  return { ...(await followApi.getFollowHome()), generation };
}

/** The watch list and the fund search show some of it. */
function keepForOthers(home: FollowHomeVO | undefined): void {
  if (!home) return;
  saveProfitDate(home.userQuote?.profitDate || "--");
  transferData.hotFunds = home.hotFundList ?? [];
  if (sessionStore.isLoggedIn) keepLook({ hasHoldings: home.userQuote !== undefined });
}

/** From here on it keeps itself in step with the back-end. */
async function openWatchList(): Promise<void> {
  try {
    await (await import("@/api/watch_list")).watchListStore.open();
  } catch (error) {
    debugPrint(`watch list: ${(error as Error).message}`);
  }
}
