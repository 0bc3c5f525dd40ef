import { type AipDetailRecordVO, type AipDetailVO, PlanChange, PlanStatus } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { entryAipPage, submitOrder } from "@/features/trade";
import { FormGate, reloadUser } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { PagedLoader, type Portion } from "@/ui_kit/state/PagedLoader";
import { isMatched, isOwnerCareful, onNewRiskType } from "../planOwner";
import { confirmStop, statusChange } from "./planStatusChange";

const RECORDS_A_PAGE = 20;

export class AipPlanDetailPageState {
  readonly life = new Lifetime();
  private requests = 0;
  /** The plan, and the number of the request that loaded it. Replies to earlier requests don't replace the plan. */
  private latest: { plan?: AipDetailVO; request: number } = { request: 0 };
  private readonly gate = new FormGate(this.life);
  /** The plan's debits. The first page comes in one reply with the plan. */
  readonly records: PagedLoader<AipDetailRecordVO>;
  /** False if the list of plans says that the fund is too risky for the user. `undefined` if unknown or outdated. */
  private matchedInList: boolean | undefined;

  constructor(
    private readonly page: PageHandle,
    private readonly args: PageArguments<"AipPlanDetailPage">,
  ) {
    const { life } = this;
    this.matchedInList = args.matched;
    this.records = new PagedLoader({
      life,
      load: (page) => (page === 1 ? this.loadFirstRecords() : this.loadRecords(page)),
      keyOf: ({ applicationNo }) => applicationNo || undefined,
      ages: true,
      onFailed: showFailure,
    });
    observed(this);
  }

  start(): void {
    const { life, page, records } = this;
    life.on(TradeChangedEvent, (trade) => trade.kind === TradeChange.planChanged && records.renew(trade));
    life.add(page.onUncovered(() => records.retry()));
    onNewRiskType(life, () => {
      this.matchedInList = undefined;
      records.renew();
    });
    records.refresh();
  }

  /** The plan. `undefined` until its first debits have been loaded too, so that both appear at the same time. */
  get plan(): AipDetailVO | undefined {
    return this.records.hasNothing ? undefined : this.latest.plan;
  }

  get hasEnded(): boolean {
    return this.plan?.statusCode === PlanStatus.ended;
  }

  get isPaused(): boolean {
    return this.plan?.statusCode === PlanStatus.paused;
  }

  get matched(): boolean {
    return isMatched(this.plan, this.matchedInList);
  }

  end(): void {
    confirmStop(PlanChange.end, async () => {
      // Users of the lowest risk type end a plan without a password. Their record is loaded first, because their risk
      // type may have changed on another phone.
      if (!isOwnerCareful() || (await reloadUser())) await this.change(PlanChange.end);
    });
  }

  pause(): void {
    confirmStop(PlanChange.pause, () => this.change(PlanChange.pause));
  }

  async resume(): Promise<void> {
    if (await this.gate.check(this.latest.plan?.fundRiskLevel, this.args.code))
      await this.change(PlanChange.resume, () => this.gate.checkAgain());
  }

  /** Loads the plan first, because it may have been paused or ended a moment ago or on another phone. */
  modify(): Promise<void> {
    return submitForm(async () => {
      const { code, name } = this.args;
      const plan = await this.loadPlan();
      if (plan.statusCode === PlanStatus.ended || plan.statusCode === PlanStatus.paused) showToast(plan.status ?? "");
      else entryAipPage(code, plan.name || name, plan.fundRiskLevel, plan);
    });
  }

  private async loadFirstRecords(): Promise<Portion<AipDetailRecordVO>> {
    const { aipDetailRecordsVOList: items = [] } = await this.loadPlan();
    return { items, isLast: items.length === 0 };
  }

  private async loadPlan(): Promise<AipDetailVO> {
    const request = ++this.requests;
    const { generation } = sessionStore;
    const plan = await fetchPlan(this.args);
    if (request > this.latest.request && generation === sessionStore.generation) this.takeOver(plan, request);
    return plan;
  }

  private takeOver(plan: AipDetailVO, request: number): void {
    this.latest = { plan, request };
  }

  private async loadRecords(page: number): Promise<Portion<AipDetailRecordVO>> {
    const { code, protocolNo } = this.args;
    const items = await TradeApi.getAipDetailRecords(code, protocolNo, page);
    return { items, isLast: items.length < RECORDS_A_PAGE };
  }

  private async change(change: PlanChange, checkAgain?: () => Promise<boolean>): Promise<void> {
    const { plan } = this.latest;
    if (plan && (await submitOrder(statusChange(plan, change), checkAgain))) showToast("修改定投计划状态成功");
  }
}

async function fetchPlan({ code, protocolNo, tradeType }: PageArguments<"AipPlanDetailPage">): Promise<AipDetailVO> {
  const plan = await TradeApi.getAipDetail(code, protocolNo, tradeType);
  return { ...plan, planName: plan.planName || "定投计划" };
}
