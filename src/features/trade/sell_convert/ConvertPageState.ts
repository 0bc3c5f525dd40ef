import type { UnreadFileResultVO, UnreadFileVO } from "@/api/trade/documents";
import type { ConvertTradeApplyVO, FundChannelVO } from "@/api/trade/redemption";
import { TradeApi } from "@/api/trade/TradeApi";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { type AcceptedRisk, AccountGate, FormGate } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { pushPage, pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";
import { AgreementConsent } from "../common/AgreementConsent";
import type { TradeSubmitter } from "../common/TradeSubmitter";
import type { TargetFundChoice } from "../routes";
import { ALL, ShareEntry } from "./ShareEntry";
import { obstacleToConversion } from "./shareChecks";
import { finishShareOrder, orderToConvert } from "./shareOrders";

export interface ConvertPageProps {
  apply: ConvertTradeApplyVO;
  holding: FundChannelVO;
  /** Then the user can't choose another one. */
  presetTarget: TargetFundChoice | undefined;
  submitter: TradeSubmitter;
  /** That the tab belongs to. */
  page: PageHandle;
}

/** Shares of one holding, the fund that they are to become, and the consent to that fund's documents. */
export class ConvertPageState {
  private readonly life = new Lifetime();
  readonly entry: ShareEntry;
  readonly consent = new AgreementConsent(() => this.loadFiles());
  target: TargetFundChoice | undefined = undefined;
  /** Of the target alone. */
  private documents: Loader<UnreadFileResultVO> | undefined = undefined;
  private loading: Promise<void> | undefined;
  private gate = new FormGate(this.life);

  constructor(private props: ConvertPageProps) {
    this.entry = new ShareEntry(() => this.props.holding.usableShare);
    observed(this);
  }

  start(): void {
    const { presetTarget } = this.props;
    if (!presetTarget) return;
    this.entry.fill(ALL);
    this.setTarget(presetTarget);
    this.checkUser(presetTarget.riskLevel);
  }

  dispose(): void {
    this.life.end();
  }

  get isRollProduct(): boolean {
    return this.documents?.value?.rollProduct === true;
  }

  get hasFiles(): boolean {
    return (this.documents?.value?.unreadFileList ?? []).length > 0;
  }

  get lockup(): string {
    return this.documents?.value?.lockupDesc ?? "";
  }

  /** The terms were loaded anew. */
  renew(props: ConvertPageProps): void {
    this.props = props;
  }

  get obstacle(): string | undefined {
    return obstacleToConversion(this.entry, this.props.apply, this.target !== undefined);
  }

  get canConfirm(): boolean {
    return this.entry.shares.gt(0) && !this.obstacle && this.consent.isGiven;
  }

  async pickTargetFund(): Promise<void> {
    const { apply, holding } = this.props;
    const { code = "", name = "" } = apply;
    const target = await pushPage("TargetFundPickerPage", { code, name, tradeAccountNo: holding.tradeAccountNo ?? "" });
    if (target) this.setTarget(target);
  }

  openRules(): void {
    const { code = "" } = this.props.apply;
    pushPage("TradingRulesPage", { code, initialTab: 1 });
    Analytics.onEvent("ConvertEntryTradeRuleClick", { FundCode: code });
  }

  async confirm(): Promise<void> {
    const { apply, holding, submitter, page } = this.props;
    const { entry, target } = this;
    entry.field.blur();
    if (!this.canConfirm || !target) return;
    const conversion = {
      code: apply.code ?? "",
      applyShare: entry.shares.toNumber(),
      part: entry.shortcut,
      holding,
      targetCode: target.code,
    };
    const { gate } = this;
    if (!(await gate.lets(target.riskLevel, target.code))) return;
    const result = await submitter.submit(orderToConvert(apply, conversion, target), gate);
    if (result) finishShareOrder(result, page);
  }

  private async checkUser(fundRiskLevel: number | undefined): Promise<void> {
    const retest = () => pushReplacementPage("RiskQuestionnairePage");
    const verdict = await AccountGate.checkBeforeTrade({ fundRiskLevel, retest, life: this.life });
    if (verdict.mayTrade) this.acceptRisk(verdict.accepted);
    else if (!verdict.isSettling) this.props.page.close();
  }

  private setTarget(target: TargetFundChoice): void {
    this.target = target;
    this.acceptRisk(target.accepted);
    this.consent.forget();
    this.documents = new Loader({
      life: this.life,
      load: () => TradeApi.getUnreadFiles(target.code),
      key: () => this.target,
      onFailed: showFailure,
    });
    this.loading = this.documents.load();
  }

  /** Of the target alone. */
  private acceptRisk(accepted: AcceptedRisk | undefined): void {
    this.gate = new FormGate(this.life, accepted);
  }

  /** Waits for them, and asks once more where that has failed. */
  private async loadFiles(): Promise<UnreadFileVO[]> {
    const { documents } = this;
    if (documents?.status === "failed") this.loading = documents.load();
    if (documents?.status === "loading") await withLoading(async () => this.loading);
    return documents?.value?.unreadFileList ?? [];
  }
}
