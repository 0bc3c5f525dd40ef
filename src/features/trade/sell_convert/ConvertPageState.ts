import type { UnreadFileResultVO } from "@/api/trade/documents";
import type { ConvertTradeApplyVO, FundChannelVO } from "@/api/trade/redemption";
import { TradeApi } from "@/api/trade/TradeApi";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { currentTime } from "@/core/time";
import { type AcceptedRisk, AccountGate, FormGate, marketRiskOf } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { pushPage, pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { Loader } from "@/ui_kit/state/Loader";
import { submitOrder } from "../order/submitOrder";
import { AgreementConsent } from "../terms/AgreementConsent";
import type { Seen } from "../terms/TradeTerms";
import type { SellConvertPageState } from "./SellConvertPageState";
import { ALL, ShareEntry } from "./ShareEntry";
import { obstacleToConversion } from "./shareChecks";
import { finishShareOrder, orderToConvert } from "./shareOrders";
import type { TargetFundChoice } from "./TargetFundPickerPageState";

/** The conversion of a holding into another fund, the target. The user has to agree to the target's documents. */
export class ConvertPageState {
  readonly life = new Lifetime();
  readonly entry: ShareEntry;
  readonly consent = new AgreementConsent(() => this.documents?.value?.unreadFileList, {
    load: () => this.loadDocuments(),
  });
  target: TargetFundChoice | undefined = undefined;
  /** The documents of the target. */
  private documents: Loader<UnreadFileResultVO> | undefined = undefined;
  private gate = new FormGate(this.life);

  constructor(private readonly form: SellConvertPageState) {
    this.entry = new ShareEntry(this.life, () => this.holding.usableShare);
    observed(this);
  }

  start(): void {
    const { presetTarget } = this.form;
    if (!presetTarget) return;
    this.entry.fill(ALL);
    this.setTarget(presetTarget);
    this.checkUser(presetTarget.riskLevel);
  }

  get terms(): ConvertTradeApplyVO {
    return this.offer.terms;
  }

  get holding(): FundChannelVO {
    return this.offer.holding;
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

  get obstacle(): string | undefined {
    return obstacleToConversion(this.entry, this.terms, this.target !== undefined);
  }

  get canConfirm(): boolean {
    return this.entry.shares.gt(0) && !this.obstacle && this.consent.isGiven;
  }

  async pickTargetFund(): Promise<void> {
    const { code = "", name = "" } = this.terms;
    const { tradeAccountNo = "" } = this.holding;
    const target = await pushPage("TargetFundPickerPage", { code, name, tradeAccountNo });
    if (target) this.setTarget(target);
  }

  async confirm(): Promise<void> {
    const { form, entry, target, gate } = this;
    entry.field.blur();
    if (!target || !(await form.tradeTerms.checkOrder(this, () => this.mayBuy(target)))) return;
    const { terms, holding } = this;
    const conversion = {
      code: terms.code ?? "",
      applyShare: entry.shares.toNumber(),
      holding,
      targetCode: target.code,
    };
    const checkAgain = () => form.tradeTerms.checkAgain(() => gate.checkAgain());
    const result = await submitOrder(orderToConvert(terms, conversion, target), checkAgain);
    if (result) finishShareOrder(result, form.page);
  }

  get seen(): Seen | undefined {
    return this.canConfirm ? {} : undefined;
  }

  get seenInKeypad(): Seen {
    return { shares: this.entry.field.text };
  }

  /** Reloads the target's documents and risk level, which the terms lack, and checks whether the user may buy it. */
  private async mayBuy({ code }: TargetFundChoice): Promise<boolean> {
    const [documents, riskLevel] = await withLoading(() =>
      Promise.all([TradeApi.getUnreadFiles(code), marketRiskOf(code)]),
    );
    this.documents?.take(documents, currentTime());
    return this.gate.check(riskLevel);
  }

  /** Checks whether the user may buy a preset target. For other targets, `TargetFundPickerPage` has done this. */
  private async checkUser(fundRiskLevel: number | undefined): Promise<void> {
    const retest = () => pushReplacementPage("RiskQuestionnairePage");
    const verdict = await AccountGate.checkBeforeTrade({ fundRiskLevel, retest, life: this.life });
    if (verdict.mayTrade) this.acceptRisk(verdict.accepted);
    else if (!verdict.isSettling) this.form.page.close();
  }

  private setTarget(target: TargetFundChoice): void {
    this.target = target;
    this.acceptRisk(target.accepted);
    this.consent.forget();
    const send = () => TradeApi.getUnreadFiles(target.code);
    let running: Promise<UnreadFileResultVO> | undefined;
    this.documents = new Loader({
      life: this.life,
      // Waits for a running request, and sends another only if that one fails.
      load: () => {
        running = (running?.catch(send) ?? send()).finally(() => {
          running = undefined;
        });
        return running;
      },
      key: () => this.target,
      onFailed: showFailure,
    });
    this.documents.load();
  }

  /** Called for a new target. The checks before the order don't warn again of a risk that the user has accepted. */
  private acceptRisk(accepted: AcceptedRisk | undefined): void {
    this.gate = new FormGate(this.life, accepted);
  }

  /** Waits for the target's documents, and reloads them if they couldn't be loaded. */
  private async loadDocuments(): Promise<void> {
    const { documents } = this;
    if (documents && !documents.value) await withLoading(() => documents.load());
  }

  /** The conversion's terms and holding, which are never `undefined` while the tab 转换 is open. */
  private get offer() {
    return this.form.conversion as NonNullable<SellConvertPageState["conversion"]>;
  }
}
