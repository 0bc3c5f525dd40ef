import { reaction } from "mobx";
import { holdingsApi, type UserHoldingDataVO, type UserHoldingSummaryVO } from "@/api/trade/holdings";
import { memberApi } from "@/api/user/member";
import { parseDecimal } from "@/core/decimal";
import { eventBus } from "@/core/EventBus";
import { TabsRefreshEvent, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate, AccountState, CAREFUL } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { Loader, type Renewal } from "@/ui_kit/state/Loader";
import { keepLook, readLastLook } from "../common/lastLook";
import { awaitedGroups, type FundGroup, fundGroupsOf } from "./fundGroups";

const AWAITED = "--";

/** What the user holds in all. It belongs to one login, and goes with it. */
export class MyHoldings implements PageState {
  readonly life = new Lifetime();
  private readonly summary: Loader<UserHoldingSummaryVO>;
  private readonly lastLook = readLastLook();
  private isInView = true;

  constructor(private readonly page: PageHandle) {
    this.summary = new Loader({
      life: this.life,
      load: holdingsApi.getUserHoldingSummary,
      onFailed: (error) => this.isInView && this.page.isOnTop() && showFailure(error),
    });
    observed(this, { autoBind: true });
  }

  start(): void {
    this.life.add(reaction(() => sessionStore.user, this.followUser, { fireImmediately: true }));
    this.life.add(
      reaction(
        () => this.summary.value,
        (summary) => summary && keepLook({ hasMismatchedPlan: summary.unMatchAipPlan }),
      ),
    );
    this.life.on(TradeChangedEvent, this.renew);
  }

  setInView(isInView: boolean): void {
    this.isInView = isInView;
    if (isInView) this.summary.retry();
  }

  /** Right after the start nothing is known yet of the user: the tab stands as it did last, or does for most. */
  get isReady(): boolean {
    const { user } = sessionStore;
    return user ? AccountGate.accountStateOf(user) === AccountState.ready : this.lastLook.isReady !== false;
  }

  /** Whoever has a fund account may hold something, also while the account can't trade. */
  get isDirectClient(): boolean {
    const { user } = sessionStore;
    return user ? user.directSaleClient === true : this.lastLook.isDirectClient !== false;
  }

  /** Whether the user is of the most careful type, whose plans end when they are too risky. */
  get isCareful(): boolean {
    const { user } = sessionStore;
    return user ? user.clientInfo?.riskAbility === CAREFUL : this.lastLook.isCareful === true;
  }

  /** A sum of the asset card, as the back-end writes it. */
  sumOf(name: "totalHolding" | "latestProfit" | "holdingProfit" | "totalProfit"): string {
    return this.isDirectClient ? this.data?.[name] || AWAITED : "0.00";
  }

  /** Whether the sums are yet to come for the first time. */
  get isAwaited(): boolean {
    return this.summary.value === undefined;
  }

  get hasFailed(): boolean {
    return this.isDirectClient && this.summary.status === "failed";
  }

  /** For the user. */
  reload(): Promise<void> {
    return this.summary.load();
  }

  get data(): UserHoldingDataVO | undefined {
    return this.summary.value?.userHoldingData;
  }

  get hasAssets(): boolean {
    return parseDecimal(this.data?.totalHolding)?.gt(0) === true;
  }

  get groups(): FundGroup[] {
    const { value } = this.summary;
    if (value) return fundGroupsOf(value);
    return this.isDirectClient ? awaitedGroups : [];
  }

  /** While there is no summary, as in the moments after a trade, the latest one that the phone remembers decides. */
  get hasMismatchedPlan(): boolean {
    return this.summary.value?.unMatchAipPlan ?? readLastLook().hasMismatchedPlan === true;
  }

  /** Where the user isn't known yet, his record brings the rest. */
  async refresh(): Promise<void> {
    eventBus.fire(new TabsRefreshEvent());
    if (!sessionStore.user) await this.readUser();
    else if (this.isDirectClient) await this.summary.load();
  }

  private async readUser(): Promise<void> {
    try {
      await memberApi.getMemberInfo();
    } catch (error) {
      showFailure(error);
      repeatAfterCaptcha(error, () => !this.life.isOver, this.readUser);
    }
  }

  /** The record is read again whenever the user comes back to the tabs: what is under way then is new enough. */
  private followUser(): void {
    const { isDirectClient, isReady, isCareful } = this;
    if (sessionStore.user) keepLook({ isDirectClient, isReady, isCareful });
    if (!this.summary.isLoading) this.renew();
  }

  private async renew(by?: Renewal): Promise<void> {
    if (sessionStore.user && this.isDirectClient) await this.summary.renew(by);
  }
}
