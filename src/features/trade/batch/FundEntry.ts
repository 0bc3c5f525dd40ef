import type { BatchPurchaseItem, PurchaseTradeApplyVO } from "@/api/trade/batchPurchase";
import type { UserPaymentVO } from "@/api/trade/purchase";
import { Big, parseDecimal } from "@/core/decimal";
import type { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { amountField } from "@/ui_kit/forms/fields";
import { TypingPause } from "@/ui_kit/forms/TypingPause";
import { canBuyByOneClick } from "../pay_channels/payChannels";
import { FeeEstimator } from "../terms/FeeEstimator";
import { isWithinBounds } from "./batchChecks";

/** The values that are the same for all funds of a purchase. */
export interface Batch {
  readonly life: Lifetime;
  readonly requestId: string;
  readonly payment: UserPaymentVO | undefined;
}

const SUGGESTED_AMOUNT = "10000";

/** One of several funds that are bought together, with its amount and its fee. */
export class FundEntry {
  readonly amount = amountField({ onEdit: () => this.revise() });
  readonly fee: FeeEstimator;
  private readonly typing: TypingPause;
  private wantsOneClick = true;
  private hasBegun = false;

  constructor(
    public terms: PurchaseTradeApplyVO,
    private readonly batch: Batch,
  ) {
    const { life, requestId } = batch;
    // A failure isn't shown, because the user can buy without knowing the fee.
    this.fee = new FeeEstimator(life, { requestId, onFailed: () => {} });
    this.typing = new TypingPause(life, () => isWithinBounds(this.yuan, this.terms) && this.estimateFee());
    observed(this);
  }

  get yuan(): Big {
    return parseDecimal(this.amount.text) ?? Big(0);
  }

  get isOneClickBuy(): boolean {
    return this.wantsOneClick && canBuyByOneClick(this.batch.payment);
  }

  get item(): BatchPurchaseItem {
    const { code = "", name = "" } = this.terms;
    return { code, name, amount: this.yuan.toNumber(), oneClickBuy: this.isOneClickBuy };
  }

  /** Uses the fund's terms from a new reply. If the reply lacks the fund, its old terms stay. */
  renew(funds: PurchaseTradeApplyVO[]): void {
    this.terms = funds.find(({ code }) => code === this.terms.code) ?? this.terms;
  }

  /** Called each time terms have loaded, if a payment method is available. Suggests an amount the first time. */
  begin(): void {
    if (!this.hasBegun) this.amount.setText(SUGGESTED_AMOUNT);
    this.hasBegun = true;
    this.estimateFee();
  }

  toggleOneClick(): void {
    if (!canBuyByOneClick(this.batch.payment)) return;
    this.wantsOneClick = !this.wantsOneClick;
    this.revise();
  }

  /** Loads the fee without waiting for a pause in typing. */
  estimateFee(): void {
    const { terms, isOneClickBuy } = this;
    this.fee.ask({
      fundCode: terms.code ?? "",
      payment: this.batch.payment,
      bizFlag: terms.businessFlag,
      wuzoBalance: 0,
      useWuzoDiscount: false,
      orderAmount: parseDecimal(this.amount.text)?.toNumber(),
      oneClickBuy: isOneClickBuy,
    });
  }

  /** Removes the fee, because the amount or the choice of a one-click purchase (一键购) has changed. */
  private revise(): void {
    this.fee.forget();
    this.typing.restart();
  }
}
