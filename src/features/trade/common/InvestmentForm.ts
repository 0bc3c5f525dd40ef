import { reaction } from "mobx";
import type { FeeQuestion, PurchaseApplyVO, UserPaymentVO } from "@/api/trade/purchase";
import { Big, parseDecimal } from "@/core/decimal";
import { BankCardChangedEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { type AcceptedRisk, FormGate } from "@/features/verification";
import { withLoading } from "@/ui_kit/dialog/loading";
import { amountField } from "@/ui_kit/forms/fields";
import { TypingPause } from "@/ui_kit/forms/TypingPause";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Loader } from "@/ui_kit/state/Loader";
import { isSamePayChannel } from "../pay_channels/payChannels";
import { AgreementConsent } from "./AgreementConsent";
import { tellApplyFailure } from "./applyFailure";
import { FeeEstimator } from "./FeeEstimator";

interface InvestmentFormOptions {
  life: Lifetime;
  code: string;
  /** By the check before the page. */
  accepted: AcceptedRisk | undefined;
  /** What the investment begins with. */
  load: () => Promise<PurchaseApplyVO>;
  onLoaded: () => void;
  /** Of the amount as it stands; missing while there is nothing to ask. */
  feeQuestion: () => FeeQuestion | undefined;
  /** Whoever can't trade before the password is changed may turn back. */
  onGiveUp: () => void;
}

/** What the purchase of a fund and a plan for it have in common: terms, amount, way to pay, fee and consent. */
export class InvestmentForm {
  readonly apply: Loader<PurchaseApplyVO>;
  readonly fee: FeeEstimator;
  readonly consent = new AgreementConsent(() => this.apply.value?.unreadFileResult?.unreadFileList);
  readonly amount = amountField({ onEdit: () => this.typing.restart() });
  readonly gate: FormGate;
  private readonly typing: TypingPause;
  /** As it stood when the user last paused: checks and estimates go by it. Missing until then. */
  private settledAmount: string | undefined = undefined;
  private pickedPayment: UserPaymentVO | undefined = undefined;
  private mayFocus = true;

  constructor(private readonly options: InvestmentFormOptions) {
    const { life, load, accepted } = options;
    this.gate = new FormGate(life, accepted);
    this.apply = new Loader({
      life,
      load,
      onFailed: (error) => tellApplyFailure(error, { onGiveUp: options.onGiveUp }),
    });
    this.fee = new FeeEstimator(life);
    this.typing = new TypingPause(life, () => this.settle());
    observed(this);
  }

  start(): void {
    const { life, feeQuestion } = this.options;
    // The user may be on another page, which nothing of this one may cover.
    life.on(BankCardChangedEvent, () => this.apply.renew().then(() => this.goOn()));
    life.add(reaction(feeQuestion, () => this.askFee()));
    this.load();
  }

  async load(): Promise<void> {
    const { apply } = this;
    await (sessionStore.isLoggedIn ? withLoading(() => apply.load()) : apply.load());
    this.goOn();
  }

  private goOn(): void {
    const { apply, options } = this;
    if (options.life.isOver || apply.status !== "loaded") return;
    options.onLoaded();
    if (this.mayFocus && !this.hasAmount) this.amount.focus();
    this.mayFocus = false;
  }

  get hasAmount(): boolean {
    return Boolean(this.settledAmount);
  }

  /** Whether the user has got as far as an amount, were it none. */
  get isSettled(): boolean {
    return this.settledAmount !== undefined;
  }

  get yuan(): Big {
    return parseDecimal(this.settledAmount) ?? Big(0);
  }

  get payments(): UserPaymentVO[] {
    return this.apply.value?.userPayments ?? [];
  }

  /** The way to pay that the user has chosen, for as long as it is offered. */
  get picked(): UserPaymentVO | undefined {
    const { pickedPayment } = this;
    return pickedPayment && this.payments.find((payment) => isSamePayChannel(payment, pickedPayment));
  }

  pick(payment: UserPaymentVO): void {
    this.pickedPayment = payment;
  }

  /** Before anything goes by the amount: what was typed last counts too, and a fee that couldn't be had is asked again. */
  finishTyping(): void {
    this.typing.finish();
    this.askFee();
  }

  /** Whether the user may buy the fund, as both are now. */
  maySubmit(): Promise<boolean> {
    return this.gate.lets(this.apply.value?.riskLevel, this.options.code);
  }

  /** Takes the amount as it stands. */
  settle(): void {
    this.settledAmount = this.amount.text;
    // At once: whoever confirms next must not take the cost of another amount with it.
    this.askFee();
  }

  openRules(isRollProduct?: boolean): void {
    this.mayFocus = false;
    pushPage("TradingRulesPage", { code: this.options.code, initialTab: 0, isRollProduct });
  }

  private askFee(): void {
    const question = this.options.feeQuestion();
    if (question) this.fee.ask(question);
    else this.fee.forget();
  }
}
