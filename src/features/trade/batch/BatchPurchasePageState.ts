import type { BatchPurchaseApplyVO, PurchaseTradeApplyVO } from "@/api/trade/batchPurchase";
import type { UnreadFileVO } from "@/api/trade/documents";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { type Big, sum } from "@/core/decimal";
import { device } from "@/core/device/device";
import { BankCardChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { FormCheck } from "@/ui_kit/forms/FormCheck";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { Loader } from "@/ui_kit/state/Loader";
import { AgreementConsent } from "../common/AgreementConsent";
import { tellApplyFailure } from "../common/applyFailure";
import { TradeSubmitter } from "../common/TradeSubmitter";
import { isSamePayChannel } from "../pay_channels/payChannels";
import { showPayChannelSheet } from "../pay_channels/showPayChannelSheet";
import { batchRules, NO_PAYMENT } from "./batchChecks";
import { type Batch, FundOrder } from "./FundOrder";

/** Several funds, an amount for each, and one way to pay for all of them. */
export class BatchPurchasePageState implements Batch {
  readonly life = new Lifetime();
  readonly requestId = device.newUuid();
  readonly apply: Loader<BatchPurchaseApplyVO>;
  readonly consent = new AgreementConsent(() => this.files, { opensFiles: false });
  readonly check = new FormCheck(() => [
    [!this.consent.isGiven, "agreement", "请先阅读并同意本基金相关协议及风险提示"],
    ...batchRules(this.orders, this.payment),
  ]);
  /** Lives as long as the order can be changed and confirmed again. */
  private readonly submitter = new TradeSubmitter({
    loadedAt: () => this.apply.loadedAt,
    text: () => this.rule,
    reload: () => this.load(),
  });
  orders: FundOrder[] = [];
  private pickedPayment: UserPaymentVO | undefined = undefined;

  constructor(
    page: PageHandle,
    private readonly args: PageArguments<"BatchPurchasePage">,
  ) {
    this.apply = new Loader({
      life: this.life,
      load: () => TradeApi.applyBatchPurchase(args.requests),
      onFailed: (error) => tellApplyFailure(error, { onGiveUp: () => page.close(), tell: toastFailure }),
    });
    observed(this);
  }

  start(): void {
    debugPrint(`_confirmPaymentRequestId: ${this.requestId}`);
    this.life.on(BankCardChangedEvent, () => this.apply.renew().then(() => this.goOn()));
    this.load();
  }

  dispose(): void {
    this.life.end();
  }

  get payment(): UserPaymentVO | undefined {
    const { payments, pickedPayment } = this;
    const picked = pickedPayment && payments.find((payment) => isSamePayChannel(payment, pickedPayment));
    return picked ?? payments.find(paysAtOnce);
  }

  /** Of the first fund, which stands for all of them. */
  get rule(): string | undefined {
    return this.apply.value?.purchaseTradeApplyVOs?.[0]?.tradeConfirmRule;
  }

  get total(): Big {
    return sum(this.orders.map(({ yuan }) => yuan));
  }

  choosePayment(): void {
    showPayChannelSheet({
      channels: this.payments,
      current: this.payment,
      offersRemittance: false,
      onChosen: (payment) => this.pickPayment(payment),
    });
  }

  /** What stands there now is to be confirmed. The page stays underneath for who wants to change it. */
  validateAndConfirm(): void {
    const { orders, payment, submitter, check, args } = this;
    for (const { amount } of orders) amount.blur();
    if (!check.passes() || !payment) return;
    const bought = orders.filter(({ yuan }) => yuan.gt(0));
    for (const order of bought) order.estimateFee();
    pushPage("BatchOrderConfirmPage", {
      items: bought.map(({ item }) => item),
      fees: bought.map(({ fee }) => fee),
      payment,
      submitter,
      riskLevel: args.riskLevel,
      accepted: args.accepted,
    });
  }

  private get payments(): UserPaymentVO[] {
    return this.apply.value?.userPayments ?? [];
  }

  private get files(): UnreadFileVO[] {
    return this.orders.flatMap(({ fund }) => fund.unreadFileResult?.unreadFileList ?? []);
  }

  private pickPayment(payment: UserPaymentVO): void {
    this.pickedPayment = payment;
    for (const order of this.orders) order.estimateFee();
  }

  private async load(): Promise<void> {
    await withLoading(() => this.apply.load());
    this.goOn();
  }

  private goOn(): void {
    const { apply, life } = this;
    if (life.isOver || !apply.value) return;
    // Amounts that were typed outlast a new way to pay.
    if (this.orders.length === 0) this.setFunds(apply.value.purchaseTradeApplyVOs);
    if (!this.payment) showToast(NO_PAYMENT);
    else for (const order of this.orders) order.begin();
  }

  private setFunds(funds: PurchaseTradeApplyVO[] = []): void {
    this.orders = funds.map((fund) => new FundOrder(fund, this));
  }
}

/** A remittance takes a day, and a former cash account has to be upgraded first. */
function paysAtOnce({ buyChannel, toUpgradeCashFund }: UserPaymentVO): boolean {
  return buyChannel !== BuyChannel.remittance && !toUpgradeCashFund;
}
