import { when } from "mobx";
import type { AipPlanVO } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { Analytics } from "@/core/Analytics";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { pause } from "@/core/time";
import { CAREFUL, riskTypeNames } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { withLoading } from "@/ui_kit/dialog/loading";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { Loader, type Renewal } from "@/ui_kit/state/Loader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { tradePages } from "@/web/webPages";
import { isOwnerCareful, onNewRiskType } from "../planOwner";

/** In milliseconds. Delays the warning about risky plans, so that the user sees the list of plans first. */
const BEFORE_NOTICE = 2_000;

function refreshUser(): void {
  if (sessionStore.isLoggedIn) refreshUserInfo();
}

export const ManagerTab = { goals: 0, plans: 1 } as const;

export class AIPManagerPageState {
  readonly life = new Lifetime();
  readonly code: string;
  readonly plans: Loader<AipPlanVO[]>;
  private readonly ended: Loader<AipPlanVO[]>;
  tab: number;

  constructor(
    private readonly page: PageHandle,
    private readonly args: NonNullable<PageArguments<"AIPManagerPage">> = {},
  ) {
    const { life } = this;
    this.code = args.code ?? "";
    this.tab = args.initialTab ?? ManagerTab.goals;
    // Both lists usually fail at the same time, but the user should see only one dialog.
    const onFailed = (error: Error) => dialogLayer.front || showFailure(error);
    const options = { life, ages: true, onFailed };
    this.plans = new Loader({ ...options, load: () => TradeApi.getAipList(this.code) });
    this.ended = new Loader({ ...options, load: () => TradeApi.getAipList(this.code, { ended: true }) });
    observed(this);
  }

  start(): void {
    const { life, page } = this;
    const changes: number[] = [TradeChange.planAdded, TradeChange.planChanged];
    life.on(TradeChangedEvent, (trade) => changes.includes(trade.kind) && this.renew(trade));
    onNewRiskType(life, () => this.renew());
    life.add(page.onUncovered(() => this.returned()));
    if (this.args.onDone) life.add(page.onBack(() => this.leave()));
    life.add(
      when(
        () => this.hasPlanToEnd,
        () => this.warnCarefulOwner(),
      ),
    );
    if (!sessionStore.user) refreshUser();
    this.load();
  }

  /** The number of ended plans. `undefined` until they are loaded. */
  get endedCount(): number | undefined {
    return this.ended.value?.length;
  }

  get goalsAddress(): string {
    const onlyCode = this.code ? `&onlyCode=${this.code}` : "";
    return `${tradePages}GoalWin?fullScreen=true${onlyCode}`;
  }

  async load(): Promise<void> {
    await Promise.all([this.plans.load(), this.ended.load()]);
  }

  selectTab(tab: number): void {
    if (tab === this.tab) return;
    this.tab = tab;
    Analytics.onEvent("AIPManagerPage_tabCurrent", { index: tab });
  }

  openPlan({ code = "", name = "", protocolNo = "", tradeType = 0, matched }: AipPlanVO): void {
    pushPage("AipPlanDetailPage", { code, name, protocolNo, tradeType, matched });
    Analytics.onEvent("AIPManagerEntryAIPDetailClick", { code: this.code });
  }

  /** Lets `onDone` decide where the user goes. */
  private leave(): boolean {
    this.args.onDone?.(true, "");
    return true;
  }

  /** Whether the back-end will end a plan, because the user has the lowest risk type and the fund is too risky. */
  private get hasPlanToEnd(): boolean {
    return isOwnerCareful() && this.plans.value?.some(({ matched }) => !matched) === true;
  }

  private renew(by?: Renewal): void {
    this.plans.renew(by);
    this.ended.renew(by);
  }

  private returned(): void {
    refreshUser();
    for (const loader of [this.plans, this.ended]) loader.retry();
  }

  /** Tells a user of the lowest risk type that their riskier plans will be ended. */
  private async warnCarefulOwner(): Promise<void> {
    const { life } = this;
    await withLoading(() => pause(BEFORE_NOTICE));
    if (life.isOver) return;
    const notice = showAlertDialog(
      `您目前存在定投计划中的产品风险等级超过您的风险承受能力"${riskTypeNames[CAREFUL]}"的情况，` +
        "根据适当性匹配规则，这些定投计划将被终止。如果您认为之前的测评结果和当前实际状况不符，可重新测评后继续定投",
      { leftText: "我知道了", singleColor: AppColors.brandRed },
    );
    life.add(() => notice.dismiss());
  }
}
