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

/** In milliseconds. Work that isn't urgent begins this long after the tab has opened. */
const LATER = 1_000;

/** In milliseconds. If no remote configuration is stored yet, the tab waits at most this long for it. */
const CONFIGURED = 2_500;

/** The state of the first tab. Stored content is shown at once, the news and amounts when they are loaded. */
export class TrendsMainTabState implements PageState {
  showAssets = true;
  readonly configured = new ConfiguredSections();
  readonly quickEntries = new QuickEntries();
  /** Whether to show placeholders, because the remote configuration isn't stored yet. */
  isBare = this.quickEntries.list.length === 0 && this.configured.adSlots.length === 0;

  /** Whether the user has selected this tab. */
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
      // A running request is recent enough, and its reply comes sooner than that of a new one.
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

  /** Retries a failed request when the user comes back to the tab. */
  private catchUp(): void {
    if (this.isInView) this.home.retry();
  }

  /** Called when the user pulls the tab down. `configured.read` also makes `AdSlotCard` reload the funds' figures. */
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

  /** Whether the news is still being loaded for the first time. */
  get isWaiting(): boolean {
    return this.home.status === "loading";
  }

  get quote(): UserQuoteVO | undefined {
    return this.ownReply?.userQuote;
  }

  /** Whether to show the holdings card. Until the data are loaded, this is the last stored answer, or else a guess. */
  get showsHoldings(): boolean {
    if (!sessionStore.isLoggedIn) return false;
    if (this.ownReply) return this.quote !== undefined;
    const { user } = sessionStore;
    return this.lastLook.hasHoldings ?? (!user || user.clientInfo !== undefined);
  }

  /** The tab's data for the logged-in user. `undefined` until they are loaded in the current session. */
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

/** Stores the parts of the reply that other pages show, and whether the user has holdings. */
function keepForOthers(home: FollowHomeVO | undefined): void {
  if (!home) return;
  saveProfitDate(home.userQuote?.profitDate || "--");
  transferData.hotFunds = home.hotFundList ?? [];
  if (sessionStore.isLoggedIn) keepLook({ hasHoldings: home.userQuote !== undefined });
}

/** Opens the store of the watch list, which then stays in sync with the back-end by itself. */
async function openWatchList(): Promise<void> {
  try {
    await (await import("@/api/watch_list")).watchListStore.open();
  } catch (error) {
    debugPrint(`watch list: ${(error as Error).message}`);
  }
}
