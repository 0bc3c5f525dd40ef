import { makeAutoObservable, observableRef, reaction } from "mobx";
import { BuyChannel, type FeeQuestion, type PurchaseApplyVO, type UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { Analytics } from "@/core/Analytics";
import { Big, parseDecimal } from "@/core/decimal";
import { BankCardChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { ApiError } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast, showTopToast } from "@/ui_kit/dialog/toast";
import { amountField } from "@/ui_kit/forms/fields";
import { repeatAfterCaptcha } from "@/ui_kit/forms/repeatAfterCaptcha";
import { TypingPause } from "@/ui_kit/forms/TypingPause";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { Loader } from "@/ui_kit/state/Loader";
import { AgreementConsent } from "../common/AgreementConsent";
import { FeeEstimator } from "../common/FeeEstimator";
import { TradeSubmitter } from "../common/TradeSubmitter";
import { showPurchasePayChannelSheet } from "../pay_channels/showPayChannelSheet";
import { showModifyTradePasswordPrompt } from "../sell_convert/sellEntry";
import { type PointsOffer, pointsOffer, takesPoints } from "./pointsDiscount";
import { type Obstacle, obstacleToAmount } from "./purchaseChecks";
import { orderOf, type Purchase } from "./purchaseOrder";
import { finishPurchase } from "./purchaseOutcome";
import { defaultPayment, paymentFor } from "./purchasePayments";

/** One fund, an amount, a way to pay: what the page says of them follows from the three. */
export class PurchasePageState {
  private readonly life = new Lifetime();
  readonly apply: Loader<PurchaseApplyVO>;
  readonly fee = new FeeEstimator(this.life);
  readonly consent = new AgreementConsent(() => this.apply.value?.unreadFileResult?.unreadFileList);
  private readonly submitter = new TradeSubmitter();
  private readonly typing = new TypingPause(this.life, () => this.settle());
  readonly amount = amountField({ onEdit: () => this.typing.restart() });

  /** As it stood when the user last paused: checks and estimates go by it. */
  private settledAmount = "";
  private pickedPayment: UserPaymentVO | undefined = undefined;
  wantsPoints = true;
  private mayFocus = true;

  constructor(
    private readonly page: PageHandle,
    private readonly args: PageArguments<"PurchasePage">,
  ) {
    this.apply = new Loader({
      life: this.life,
      load: () => TradeApi.applyPurchase(args.code),
      onFailed: (error) => this.tellApplyFailure(error),
    });
    makeAutoObservable<PurchasePageState, PrivateFields>(this, {
      apply: false,
      fee: false,
      consent: false,
      amount: false,
      life: false,
      submitter: false,
      typing: false,
      mayFocus: false,
      page: false,
      args: false,
      pickedPayment: observableRef,
    });
  }

  start(): void {
    const { life, page } = this;
    life.on(BankCardChangedEvent, () => this.load());
    const goOn = () => {
      showTopToast("人机验证已完成,输入交易密码后将继续进行操作！");
      this.confirm();
    };
    repeatAfterCaptcha(life, page, { "/trade/purchase": goOn, "/trade/mergePayPurchase": goOn });
    life.add(
      reaction(
        () => this.feeQuestion,
        (question) => question && this.fee.ask(question),
      ),
    );
    this.load();
  }

  dispose(): void {
    this.life.end();
  }

  async load(): Promise<void> {
    const { apply } = this;
    await (sessionStore.isLoggedIn ? withLoading(() => apply.load()) : apply.load());
    if (this.life.isOver || apply.status !== "loaded") return;
    if (this.payments.length > 0 && !this.payment) showToast("查询默认支付渠道异常，请稍后重试");
    if (this.mayFocus) this.amount.focus();
    this.mayFocus = false;
  }

  get fund(): { code: string; name: string } {
    return { code: this.args.code, name: this.apply.value?.name ?? "" };
  }

  get payments(): UserPaymentVO[] {
    return this.apply.value?.userPayments ?? [];
  }

  get canRemit(): boolean {
    return this.payments.some(({ buyChannel }) => buyChannel === BuyChannel.remittance);
  }

  /** A remittance takes over from a card whose limit is too low, and gives way again. */
  get payment(): UserPaymentVO | undefined {
    const { payments, pickedPayment, buyAmount } = this;
    const isOffered = pickedPayment !== undefined && payments.includes(pickedPayment);
    return paymentFor(buyAmount, isOffered ? pickedPayment : defaultPayment(payments), payments);
  }

  get obstacle(): Obstacle | undefined {
    const { value } = this.apply;
    return value && this.settledAmount !== "" ? obstacleToAmount(this.buyAmount, value, this.payment) : undefined;
  }

  get points(): PointsOffer | undefined {
    const { value } = this.apply;
    return value && pointsOffer(value, this.payment, this.fee.estimate);
  }

  get canConfirm(): boolean {
    return this.buyAmount.gt(0) && !this.obstacle && this.payment !== undefined && this.consent.isGiven;
  }

  togglePoints(): void {
    if (!this.points?.canBeUsed) return;
    this.wantsPoints = !this.wantsPoints;
    if (this.wantsPoints) Analytics.onEvent("FundDetailUseWUZOClick");
  }

  choosePayment(): void {
    if (!this.apply.value) return;
    this.typing.finish();
    showPurchasePayChannelSheet({
      channels: this.payments,
      current: this.payment,
      amount: this.buyAmount,
      onChosen: (payment) => this.pickPayment(payment),
    });
  }

  openRules(): void {
    this.mayFocus = false;
    const { code } = this.args;
    pushPage("TradingRulesPage", { code, initialTab: 0, isRollProduct: this.apply.value?.rollProduct });
    Analytics.onEvent("FundDetailEntryTradeRuleClick", { FundCode: code });
  }

  /** The order is what stands there now; what is typed later belongs to the next one. */
  async confirm(): Promise<void> {
    this.amount.blur();
    this.typing.finish();
    const { payment } = this;
    if (!this.canConfirm || !payment) return;
    const purchase: Purchase = {
      fund: this.fund,
      amount: this.buyAmount,
      payment,
      estimate: this.fee.estimate,
      oneClickBuy: this.isOneClickBuy,
      usesPoints: this.usesPoints && this.fee.estimate !== undefined,
    };
    const result = await this.submitter.submit(orderOf(purchase));
    if (result) finishPurchase(purchase, result, this.page, this.args.onDone);
  }

  private settle(): void {
    this.settledAmount = this.amount.text;
  }

  private pickPayment(payment: UserPaymentVO): void {
    this.pickedPayment = payment;
  }

  private get buyAmount(): Big {
    return parseDecimal(this.settledAmount) ?? Big(0);
  }

  /** Goes by way of the cash account without a fee; only a card can do that. */
  private get isOneClickBuy(): boolean {
    return this.apply.value?.oneClickBuy === true && this.payment?.buyChannel === BuyChannel.bankCard;
  }

  private get usesPoints(): boolean {
    const { value } = this.apply;
    return value !== undefined && this.wantsPoints && takesPoints(value, this.payment);
  }

  private get feeQuestion(): FeeQuestion | undefined {
    const { value } = this.apply;
    if (!value || !this.payment || this.settledAmount === "") return undefined;
    return {
      fundCode: this.args.code,
      payment: this.payment,
      bizFlag: value.businessFlag,
      wuzoBalance: value.wuzoPayment?.wuzoAvailableBalance,
      useWuzoDiscount: this.usesPoints,
      orderAmount: this.buyAmount.toNumber(),
      oneClickBuy: this.isOneClickBuy,
    };
  }

  private tellApplyFailure(error: Error): void {
    const mustChangePassword = error instanceof ApiError && error.code === "A1102";
    if (mustChangePassword) showModifyTradePasswordPrompt(() => this.page.close());
    else showFailure(error);
  }
}

type PrivateFields = "life" | "submitter" | "typing" | "mayFocus" | "page" | "args" | "pickedPayment";
