/*
 * Works out from the form and the loaded terms whether and how a fund can be bought, and submits
 * the order. `form` holds the amount, the picked payment, the terms, the consent and the fee; the
 * getters here derive the rest and store nothing. The amount and the pick give `payment`, on which
 * the obstacle, the points offer, the one-click flag and the question for the fee depend. `start`
 * must run once before the page is of use, as it starts the form. `confirm` has the form check
 * everything, then takes one snapshot and submits it.
 */
import { reaction } from "mobx";
import { BuyChannel, type FeeQuestion, type UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { submitOrder } from "../order/submitOrder";
import { canBuyByOneClick, payerKey } from "../pay_channels/payChannels";
import { showPurchasePayChannelSheet } from "../pay_channels/showPayChannelSheet";
import { InvestmentForm } from "../terms/InvestmentForm";
import type { Seen } from "../terms/TradeTerms";
import { type PointsOffer, pointsOffer, takesPoints } from "./pointsDiscount";
import { type Obstacle, obstacleToAmount } from "./purchaseChecks";
import { orderOf, type Purchase } from "./purchaseOrder";
import { finishPurchase } from "./purchaseOutcome";
import { defaultPayment, paymentFor } from "./purchasePayments";

export class PurchasePageState {
  readonly life = new Lifetime();
  readonly form: InvestmentForm;
  /**
   * Only the user's wish. Whether points are used also depends on `takesPoints`, so this can stay
   * true while the user pays by remittance, and it counts again once they return to a bank card.
   */
  wantsPoints = true;

  constructor(
    private readonly page: PageHandle,
    private readonly args: PageArguments<"PurchasePage">,
  ) {
    this.form = new InvestmentForm({
      life: this.life,
      page,
      code: args.code,
      accepted: args.accepted,
      load: () => TradeApi.applyPurchase(args.code),
      rule: ({ tradeConfirmRule }) => tradeConfirmRule,
      defaultPayment,
      // Passed as a function because `feeQuestion` reads `this.form`, which is unset until this
      // constructor call returns.
      feeQuestion: () => this.feeQuestion,
    });
    observed(this);
  }

  start(): void {
    const { life, form } = this;
    // A MobX reaction skips its effect for the value it finds first, so it's set up before
    // `form.start()`. The toast then appears when payments arrive but none of them can be chosen.
    life.add(
      reaction(
        () => form.payments.length > 0 && !this.payment,
        (isMissing) => isMissing && showToast("查询默认支付渠道异常，请稍后重试"),
      ),
    );
    form.start();
  }

  get fund(): { code: string; name: string } {
    return { code: this.args.code, name: this.form.terms?.name ?? "" };
  }

  get canRemit(): boolean {
    return this.form.payments.some(({ buyChannel }) => buyChannel === BuyChannel.remittance);
  }

  /** The chosen payment method, or a remittance from the same card if the amount is above the card's limit. */
  get payment(): UserPaymentVO | undefined {
    const { payments, payment, yuan } = this.form;
    return paymentFor(yuan, payment, payments);
  }

  /**
   * `undefined` also means that the amount can't be judged yet: no terms, no amount, or an input
   * that hasn't settled. That's why `canConfirm` tests for an amount above 0 itself.
   */
  get obstacle(): Obstacle | undefined {
    const { terms, isSettled, hasAmount, yuan } = this.form;
    return terms && isSettled && hasAmount ? obstacleToAmount(yuan, terms, this.payment) : undefined;
  }

  get points(): PointsOffer | undefined {
    const { terms } = this.form;
    return terms && pointsOffer(terms, this.payment, this.form.fee.estimate);
  }

  get canConfirm(): boolean {
    return this.form.yuan.gt(0) && !this.obstacle && this.payment !== undefined && this.form.consent.isGiven;
  }

  get seen(): Seen | undefined {
    const { form, payment, canConfirm } = this;
    return payment && canConfirm ? { ...form.seen, payment: payerKey(payment) } : undefined;
  }

  togglePoints(): void {
    if (!this.points?.canBeUsed) return;
    this.wantsPoints = !this.wantsPoints;
    // As `wantsPoints` begins as true, the first toggle turns the points off and sends no event.
    if (this.wantsPoints) Analytics.onEvent("FundDetailUseWUZOClick");
  }

  choosePayment(): void {
    const { form } = this;
    if (!form.terms) return;
    // Has to come before the sheet is built, which gets the payment and the amount as they are at
    // that moment.
    form.finishTyping();
    showPurchasePayChannelSheet({
      channels: form.payments,
      current: this.payment,
      amount: form.yuan,
      onChosen: (payment) => form.pick(payment),
    });
  }

  openRules(): void {
    this.form.openRules(this.form.terms?.rollProduct);
    Analytics.onEvent("FundDetailEntryTradeRuleClick", { FundCode: this.args.code });
  }

  /** Submits the order as it is after the checks. Later changes in the form don't affect the order. */
  async confirm(): Promise<void> {
    const { form } = this;
    if (!(await form.checkOrder(this))) return;
    // Read after the check and not before it, since the form may have changed during the wait.
    const { fund, payment, isOneClickBuy: oneClickBuy } = this;
    if (!payment) return;
    const { estimate } = form.fee;
    // Without an estimate the order goes out without points, whatever the user wished.
    const usesPoints = this.usesPoints && estimate !== undefined;
    const purchase: Purchase = { fund, amount: form.yuan, payment, oneClickBuy, estimate, usesPoints };
    const result = await submitOrder(orderOf(purchase), () => form.checkAgain());
    if (result) finishPurchase(purchase, result, this.page, this.args.onDone);
  }

  private get isOneClickBuy(): boolean {
    return this.form.terms?.oneClickBuy === true && canBuyByOneClick(this.payment);
  }

  private get usesPoints(): boolean {
    const { terms } = this.form;
    return terms !== undefined && this.wantsPoints && takesPoints(terms, this.payment);
  }

  private get feeQuestion(): FeeQuestion | undefined {
    const { form, payment } = this;
    const { terms } = form;
    if (!terms || !payment || !form.hasAmount) return undefined;
    return {
      fundCode: this.args.code,
      payment,
      bizFlag: terms.businessFlag,
      wuzoBalance: terms.wuzoPayment?.wuzoAvailableBalance,
      useWuzoDiscount: this.usesPoints,
      orderAmount: form.yuan.toNumber(),
      oneClickBuy: this.isOneClickBuy,
    };
  }
}
