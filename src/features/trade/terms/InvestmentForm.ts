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
  /** By the check before the page. */
  accepted: AcceptedRisk | undefined;
  /** What the investment begins with. */
  load: () => Promise<PurchaseApplyVO>;
  /** What the page says of the days on which its orders get their price and are confirmed. */
  rule?: (terms: PurchaseApplyVO) => string | undefined;
  /** Until the user chooses another one. */
  defaultPayment: (payments: UserPaymentVO[]) => UserPaymentVO | undefined;
  /** Of the amount as it stands; missing while there is nothing to ask. */
  feeQuestion: () => FeeQuestion | undefined;
}

/** What the purchase of a fund and a plan for it have in common: terms, amount, way to pay, fee and consent. */
export class InvestmentForm {
  readonly tradeTerms: TradeTerms<PurchaseApplyVO>;
  readonly fee: FeeEstimator;
  readonly consent = new AgreementConsent(() => this.terms?.unreadFileResult?.unreadFileList);
  readonly amount = amountField({ onEdit: () => this.beginTyping() });
  /** The user has paused, with an amount or none: he is told then what is wrong with it, or what it costs. */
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
        // The next list may suggest another one.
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

  /** What the user sees of his order, but for what only one of the pages has. */
  get seen(): Seen {
    return { amount: this.yuan.toFixed(), fare: this.fee.estimate?.fare };
  }

  get payments(): UserPaymentVO[] {
    return this.terms?.userPayments ?? [];
  }

  /** The way to pay that stands there, for as long as it is offered. */
  get payment(): UserPaymentVO | undefined {
    const { payments, chosenPayment } = this;
    return findPayChannel(chosenPayment, payments) ?? this.options.defaultPayment(payments);
  }

  pick(payment: UserPaymentVO): void {
    this.chosenPayment = payment;
  }

  /** Before anything goes by the amount: what was typed last counts too. */
  finishTyping(): void {
    this.typing.finish();
  }

  /** Follows the press of the button. Returns whether the order is still what the user sees, and whether they may buy. */
  checkOrder(order: OrderPage): Promise<boolean> {
    const { tradeTerms, fee, gate, options } = this;
    this.amount.blur();
    this.finishTyping();
    return tradeTerms.checkOrder(order, async () => {
      // One after the other: asked together, both might want a captcha by turns for ever.
      await fee.renew();
      return gate.check(this.terms?.riskLevel, options.code);
    });
  }

  /** Checks the same once more when the password has been typed. */
  async checkAgain(): Promise<boolean> {
    return (await this.tradeTerms.checkAgain()) && this.gate.checkAgain(this.terms?.riskLevel);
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
