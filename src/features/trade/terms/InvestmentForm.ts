import { reaction, when } from "mobx";
import type { FeeQuestion, PurchaseApplyVO, UserPaymentVO } from "@/api/trade/purchase";
import { Big, parseDecimal } from "@/core/decimal";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { type AcceptedRisk, FormGate } from "@/features/verification";
import { withLoading } from "@/ui_kit/dialog/loading";
import { amountField } from "@/ui_kit/forms/fields";
import { TypingPause } from "@/ui_kit/forms/TypingPause";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { findPayChannel } from "../pay_channels/payChannels";
import { AgreementConsent } from "./AgreementConsent";
import { FeeEstimator } from "./FeeEstimator";
import { type OrderPage, type Seen, TradeTerms } from "./TradeTerms";

interface InvestmentFormOptions {
  life: Lifetime;
  page: PageHandle;
  code: string;
  /** The risk that the user has accepted before the form opened. */
  accepted: AcceptedRisk | undefined;
  load: () => Promise<PurchaseApplyVO>;
  /** Returns the form's text that says when an order gets its price and is confirmed. */
  rule?: (terms: PurchaseApplyVO) => string | undefined;
  /** Returns the payment method to use until the user chooses one. */
  defaultPayment: (payments: UserPaymentVO[]) => UserPaymentVO | undefined;
  /** Returns the data for estimating the fee, or `undefined` while some of them are missing. */
  feeQuestion: () => FeeQuestion | undefined;
}

/** The common part of the forms for purchases and plans: terms, amount, payment method, fee and consent. */
export class InvestmentForm {
  readonly tradeTerms: TradeTerms<PurchaseApplyVO>;
  readonly fee: FeeEstimator;
  readonly consent = new AgreementConsent(() => this.terms?.unreadFileResult?.unreadFileList);
  readonly amount = amountField({ onEdit: () => this.beginTyping() });
  /** Whether the user has stopped typing. While they type, the form shows no fee, and no error in the amount. */
  isSettled = false;
  private readonly gate: FormGate;
  private readonly typing: TypingPause;
  private chosenPayment: UserPaymentVO | undefined = undefined;
  private mayFocus = true;

  constructor(private readonly options: InvestmentFormOptions) {
    const { life, page, accepted, load, rule } = options;
    this.gate = new FormGate(life, accepted);
    this.tradeTerms = new TradeTerms({
      life,
      page,
      load: () => {
        // Keeps the payment method that is shown, because the new terms may have another default.
        this.chosenPayment = this.payment;
        return load();
      },
      rule: () => this.terms && rule?.(this.terms),
    });
    this.fee = new FeeEstimator(life);
    this.typing = new TypingPause(life, () => this.settle());
    observed(this);
  }

  start(): void {
    const { life, page, feeQuestion } = this.options;
    life.add(
      reaction(
        () => (this.isSettled ? feeQuestion() : undefined),
        (question) => (question ? this.fee.ask(question) : this.fee.forget()),
      ),
    );
    life.add(
      when(
        () => this.terms !== undefined,
        () => this.mayFocus && !this.hasAmount && page.isOnTop() && this.amount.focus(),
      ),
    );
    this.tradeTerms.start();
    this.load();
  }

  load(): Promise<void> {
    const { tradeTerms } = this;
    return sessionStore.isLoggedIn ? withLoading(() => tradeTerms.load()) : tradeTerms.load();
  }

  get terms(): PurchaseApplyVO | undefined {
    return this.tradeTerms.value;
  }

  get hasAmount(): boolean {
    return this.amount.text !== "";
  }

  get yuan(): Big {
    return parseDecimal(this.amount.text) ?? Big(0);
  }

  /** The values that the user sees on both forms, for purchases and for plans. Each form adds values of its own. */
  get seen(): Seen {
    return { amount: this.yuan.toFixed(), fare: this.fee.estimate?.fare };
  }

  get payments(): UserPaymentVO[] {
    return this.terms?.userPayments ?? [];
  }

  /** The payment method that the user has chosen, if it is still offered. Otherwise the default. */
  get payment(): UserPaymentVO | undefined {
    const { payments, chosenPayment } = this;
    return findPayChannel(chosenPayment, payments) ?? this.options.defaultPayment(payments);
  }

  pick(payment: UserPaymentVO): void {
    this.chosenPayment = payment;
  }

  /** Checks a newly typed amount at once, without waiting for a pause in typing. Called before the amount is used. */
  finishTyping(): void {
    this.typing.finish();
  }

  /** Called when the user taps 确定. Completes with `true` if the form still shows the same order, and they may buy. */
  checkOrder(order: OrderPage): Promise<boolean> {
    const { tradeTerms, fee, gate, options } = this;
    this.amount.blur();
    this.finishTyping();
    return tradeTerms.checkOrder(order, async () => {
      // Waits for the fee first. If its reply says that the login has expired, `gate.check` stops the order.
      await fee.renew();
      return gate.check(this.terms?.riskLevel, options.code);
    });
  }

  /** Called right before the order is sent. Repeats the checks if their result may have changed. */
  checkAgain(): Promise<boolean> {
    return this.tradeTerms.checkAgain(() => this.gate.checkAgain(this.terms?.riskLevel));
  }

  settle(): void {
    this.isSettled = true;
  }

  openRules(isRollProduct?: boolean): void {
    this.mayFocus = false;
    pushPage("TradingRulesPage", { code: this.options.code, initialTab: 0, isRollProduct });
  }

  private beginTyping(): void {
    this.isSettled = false;
    this.typing.restart();
  }
}
