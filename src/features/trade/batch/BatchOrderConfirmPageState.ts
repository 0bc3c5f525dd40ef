import type { BatchPurchaseResultVO } from "@/api/trade/batchPurchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { TradeChange } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { FormGate, highestRisk, marketRiskOf } from "@/features/verification";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { submitOrder } from "../order/submitOrder";
import type { TradeOrder } from "../order/TradeOrder";
import { rememberPayChannel } from "../pay_channels/lastPayChannel";
import { payerKey } from "../pay_channels/payChannels";
import type { Seen } from "../terms/TradeTerms";
import { isBought, resultText } from "./batchResult";

/** The page on which the user checks and confirms a purchase of several funds. */
export class BatchOrderConfirmPageState {
  readonly life = new Lifetime();
  private readonly gate: FormGate;

  constructor(
    private readonly page: PageHandle,
    private readonly args: PageArguments<"BatchOrderConfirmPage">,
  ) {
    this.gate = new FormGate(this.life, args.accepted);
  }

  get seen(): Seen | undefined {
    return this.args.seen();
  }

  confirm(): Promise<void> {
    return this.openTradeVerification();
  }

  async openTradeVerification(): Promise<void> {
    const { items, payment, tradeTerms } = this.args;
    if (!(await tradeTerms.checkOrder(this, () => this.mayBuy()))) {
      // If the order can't be submitted any more, the user has to change it in the form, which is the page below.
      if (!this.seen) this.page.close();
      return;
    }
    const order: TradeOrder<BatchPurchaseResultVO> = {
      actionCode: "fund_union_trade",
      title: "密码校验",
      identity: { funds: items, request: { items, payer: payerKey(payment) } },
      submit: (confirmation) => TradeApi.batchPurchase({ items, payment, ...confirmation }),
      ordersIn({ purchaseResultList: results = [] }) {
        // If a fund's result is missing, nobody knows whether it was bought. The whole reply then counts as unreadable.
        const isClear = items.every((_, index) => results[index]?.code);
        return isClear ? results.filter(isBought).map(({ data }) => data?.orderNo ?? "") : undefined;
      },
      change: TradeChange.purchased,
    };
    const result = await submitOrder(order, () => tradeTerms.checkAgain(() => this.gate.checkAgain()));
    if (result) this.finish(result);
  }

  /** Reloads the fees and the funds' risk levels, which the terms lack, and checks whether the user may buy. */
  private async mayBuy(): Promise<boolean> {
    const { items, fees, riskLevel } = this.args;
    const codes = items.map(({ code }) => code);
    // Waits for the fees too. If one of their replies says that the login has expired, `gate.check` stops the order.
    const [present] = await Promise.all([marketRiskOf(...codes), ...fees.map((fee) => fee.renew())]);
    return this.gate.check(highestRisk([riskLevel, present]));
  }

  private finish(result: BatchPurchaseResultVO): void {
    const { items, payment } = this.args;
    const bought = (result.purchaseResultList ?? []).filter(isBought);
    if (bought.length > 0) rememberPayChannel(payment);
    if (this.page.isOnTop()) pushReplacementPage("BatchPayResultPage", { result, items });
    else {
      this.page.close();
      showToast(resultText(result));
    }
  }
}
