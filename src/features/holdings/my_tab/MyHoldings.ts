import { reaction } from "mobx";
import { holdingsApi, type UserHoldingDataVO, type UserHoldingSummaryVO } from "@/api/trade/holdings";
import { memberApi } from "@/api/user/member";
import { parseDecimal } from "@/core/decimal";
import { eventBus } from "@/core/EventBus";
import { TabsRefreshEvent, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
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

/** The sums of the user's holdings for the tab 我的. A new object is created after each login. */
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
    this.life.add(reaction(() => this.summary.value, this.followSummary));
    this.life.on(TradeChangedEvent, this.renew);
  }

  setInView(isInView: boolean): void {
    this.isInView = isInView;
    if (isInView) this.summary.retry();
  }

  /** Whether the user can trade. Until their record is loaded, this is the last stored answer, or else true. */
  get isReady(): boolean {
    const { user } = sessionStore;
    return user ? AccountGate.accountStateOf(user) === AccountState.ready : this.lastLook.isReady !== false;
  }

  /** Whether the user has a fund account, and so may have holdings even if they can't trade now. */
  get isDirectClient(): boolean {
    const { user } = sessionStore;
    return user ? user.directSaleClient === true : this.lastLook.isDirectClient !== false;
  }

  /** Whether the user has the lowest risk type. `RiskAipNotice` then says that plans that are too risky will end. */
  get isCareful(): boolean {
    const { user } = sessionStore;
    return user ? user.clientInfo?.riskAbility === CAREFUL : this.lastLook.isCareful === true;
  }

  /** Returns an amount for the asset card, as the back-end formats it. */
  sumOf(name: "totalHolding" | "latestProfit" | "holdingProfit" | "totalProfit"): string {
    return this.isDirectClient ? this.data?.[name] || AWAITED : "0.00";
  }

  /** Whether the amounts are still unknown. */
  get isAwaited(): boolean {
    return this.summary.value === undefined;
  }

  get hasFailed(): boolean {
    return this.isDirectClient && this.summary.status === "failed";
  }

  reload(): Promise<void> {
    return this.summary.load();
  }

  get data(): UserHoldingDataVO | undefined {
    return this.summary.value?.userHoldingData;
  }

  get hasAssets(): boolean {
    return parseDecimal(this.data?.totalHolding)?.gt(0) === true;
  }

  /**
   * The product groups with the user's assets. Until the holdings are loaded, these are the groups that were shown
   * last, or all groups if none are stored.
   */
  get groups(): FundGroup[] {
    const { value } = this.summary;
    if (value) return fundGroupsOf(value);
    return this.isDirectClient ? awaitedGroups(readLastLook().groups) : [];
  }

  /** Whether the user has plans that are too risky. Until the holdings are loaded, this is the last stored answer. */
  get hasMismatchedPlan(): boolean {
    return this.summary.value?.unMatchAipPlan ?? readLastLook().hasMismatchedPlan === true;
  }

  /** Called when the user pulls the tab down. If the user's record is missing, it is loaded first. */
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
    }
  }

  /** Called when the user's record has changed. If the amounts are being loaded, no other request is sent. */
  private followUser(): void {
    const { isDirectClient, isReady, isCareful } = this;
    if (sessionStore.user) keepLook({ isDirectClient, isReady, isCareful });
    if (!this.summary.isLoading) this.renew();
  }

  private followSummary(summary: UserHoldingSummaryVO | undefined): void {
    if (!summary) return;
    // If the user has no assets, `NothingHeld` is shown in place of the groups. It is as high as all groups together,
    // so the next start first shows all of them.
    const groups = this.hasAssets ? this.groups.map(({ code }) => code) : undefined;
    keepLook({ hasMismatchedPlan: summary.unMatchAipPlan, groups });
  }

  private async renew(by?: Renewal): Promise<void> {
    if (sessionStore.user && this.isDirectClient) await this.summary.renew(by);
  }
}
