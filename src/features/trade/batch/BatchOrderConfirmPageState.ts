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

/** The last look at an order of several funds. */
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
      // What has to be changed stands on the page beneath.
      if (!this.seen) this.page.close();
      return;
    }
    const order: TradeOrder<BatchPurchaseResultVO> = {
      actionCode: "fund_union_trade",
      title: "密码校验",
      identity: { funds: items, request: { items, payer: payerKey(payment) } },
      submit: (confirmation) => TradeApi.batchPurchase({ items, payment, ...confirmation }),
      ordersIn({ purchaseResultList: results = [] }) {
        // What became of a fund of which the answer says nothing, nobody knows.
        const isClear = items.every((_, index) => results[index]?.code);
        return isClear ? results.filter(isBought).map(({ data }) => data?.orderNo ?? "") : undefined;
      },
      change: TradeChange.purchased,
    };
    const result = await submitOrder(order, async () => (await tradeTerms.checkAgain()) && this.gate.checkAgain());
    if (result) this.finish(result);
  }

  /** The terms don't tell how risky the funds are: the market does, as of now. */
  private async mayBuy(): Promise<boolean> {
    const { items, fees, riskLevel } = this.args;
    // Nobody is kept from buying where one can't be had.
    const estimates = Promise.all(fees.map((fee) => fee.renew().catch(() => {})));
    const present = await marketRiskOf(...items.map(({ code }) => code));
    // Before the gate, which stops the order if one of these requests has ended the session.
    await estimates;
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
