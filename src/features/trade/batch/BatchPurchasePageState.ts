import { reaction } from "mobx";
import type { BatchPurchaseApplyVO } from "@/api/trade/batchPurchase";
import type { UnreadFileVO } from "@/api/trade/documents";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { type Big, sum } from "@/core/decimal";
import { device } from "@/core/device/device";
import { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { FormCheck, type FormRule } from "@/ui_kit/forms/FormCheck";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { findPayChannel, payerKey } from "../pay_channels/payChannels";
import { showPayChannelSheet } from "../pay_channels/showPayChannelSheet";
import { AgreementConsent } from "../terms/AgreementConsent";
import { TradeTerms } from "../terms/TradeTerms";
import { batchRules, NO_PAYMENT } from "./batchChecks";
import { fareOf } from "./batchTexts";
import { type Batch, FundEntry } from "./FundEntry";

/** The purchase of several funds, with an amount for each, and one payment method for all. */
export class BatchPurchasePageState implements Batch {
  readonly life = new Lifetime();
  readonly requestId = device.newUuid();
  readonly tradeTerms: TradeTerms<BatchPurchaseApplyVO>;
  readonly consent = new AgreementConsent(() => this.files, { opensFiles: false });
  readonly check = new FormCheck(() => this.rules);
  entries: FundEntry[] = [];
  private chosenPayment: UserPaymentVO | undefined = undefined;

  constructor(
    page: PageHandle,
    private readonly args: PageArguments<"BatchPurchasePage">,
  ) {
    this.tradeTerms = new TradeTerms({
      life: this.life,
      page,
      load: () => {
        // Keeps the payment method that is shown, because the new terms may have another default.
        this.chosenPayment = this.payment;
        return TradeApi.applyBatchPurchase(args.requests);
      },
      rule: () => this.rule,
      tell: toastFailure,
    });
    observed(this);
  }

  start(): void {
    debugPrint(`_confirmPaymentRequestId: ${this.requestId}`);
    const { life, tradeTerms } = this;
    life.add(
      reaction(
        () => tradeTerms.value,
        (terms) => terms && this.takeOver(terms),
      ),
    );
    tradeTerms.start();
    this.load();
  }

  load(): Promise<void> {
    return withLoading(() => this.tradeTerms.load());
  }

  get payment(): UserPaymentVO | undefined {
    const { payments, chosenPayment } = this;
    return findPayChannel(chosenPayment, payments) ?? payments.find(paysAtOnce);
  }

  /** The text that says when the order is confirmed. The first fund's text is shown for all funds. */
  get rule(): string | undefined {
    return this.tradeTerms.value?.purchaseTradeApplyVOs?.[0]?.tradeConfirmRule;
  }

  get total(): Big {
    return sum(this.entries.map(({ yuan }) => yuan));
  }

  choosePayment(): void {
    showPayChannelSheet({
      channels: this.payments,
      current: this.payment,
      offersRemittance: false,
      onChosen: (payment) => this.pickPayment(payment),
    });
  }

  /** Opens the page on which the user confirms the order. They can still go back and change the form. */
  validateAndConfirm(): void {
    const { entries, payment, tradeTerms, check, args } = this;
    for (const { amount } of entries) amount.blur();
    if (!check.passes() || !payment) return;
    const bought = entries.filter(({ yuan }) => yuan.gt(0));
    for (const entry of bought) entry.estimateFee();
    const fees = bought.map(({ fee }) => fee);
    const paying = payerKey(payment);
    pushPage("BatchOrderConfirmPage", {
      items: bought.map(({ item }) => item),
      fees,
      payment,
      tradeTerms,
      seen: () => (this.canBePaidBy(paying) ? { fare: fareOf(fees) } : undefined),
      riskLevel: args.riskLevel,
      accepted: args.accepted,
    });
  }

  private get rules(): FormRule<string>[] {
    return [
      [!this.consent.isGiven, "agreement", "请先阅读并同意本基金相关协议及风险提示"],
      ...batchRules(this.entries, this.payment),
    ];
  }

  /** Whether the form still has no errors, and still uses the payment method whose `payerKey` is `payer`. */
  private canBePaidBy(payer: string): boolean {
    const { payment, rules } = this;
    return payment !== undefined && payerKey(payment) === payer && !rules.some(([isBroken]) => isBroken);
  }

  private get payments(): UserPaymentVO[] {
    return this.tradeTerms.value?.userPayments ?? [];
  }

  private get files(): UnreadFileVO[] {
    return this.entries.flatMap(({ terms }) => terms.unreadFileResult?.unreadFileList ?? []);
  }

  private pickPayment(payment: UserPaymentVO): void {
    this.chosenPayment = payment;
    for (const entry of this.entries) entry.estimateFee();
  }

  /** Called with new terms. Keeps the amounts that the user has typed. */
  private takeOver({ purchaseTradeApplyVOs: funds = [] }: BatchPurchaseApplyVO): void {
    if (this.entries.length === 0) this.entries = funds.map((terms) => new FundEntry(terms, this));
    for (const entry of this.entries) entry.renew(funds);
    if (!this.payment) showToast(NO_PAYMENT);
    else for (const entry of this.entries) entry.begin();
  }
}

/** Whether a payment method pays at once. A remittance takes longer, and some cash accounts must be upgraded first. */
function paysAtOnce({ buyChannel, toUpgradeCashFund }: UserPaymentVO): boolean {
  return buyChannel !== BuyChannel.remittance && !toUpgradeCashFund;
}
