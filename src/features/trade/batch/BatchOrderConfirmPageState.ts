import type { BatchPurchaseResultVO } from "@/api/trade/batchPurchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { confirmAgainAfterCaptcha } from "../common/confirmAgainAfterCaptcha";
import { tellRefusal } from "../common/refusals";
import { rememberPayChannel } from "../pay_channels/lastPayChannel";
import { isBought, outcomeOf } from "./batchResult";

/** The last look at an order of several funds. */
export class BatchOrderConfirmPageState {
  private readonly life = new Lifetime();

  constructor(
    private readonly page: PageHandle,
    private readonly args: PageArguments<"BatchOrderConfirmPage">,
  ) {}

  start(): void {
    confirmAgainAfterCaptcha(this.life, this.page, ["/trade/batchPurchase"], () => this.openTradeVerification());
  }

  dispose(): void {
    this.life.end();
  }

  async openTradeVerification(): Promise<void> {
    const { items, payment, submitter } = this.args;
    const { buyChannel, bankSerial, tradeAccountNo } = payment;
    const result = await submitter.submit({
      actionCode: "fund_union_trade",
      title: "密码校验",
      content: { items, buyChannel, bankSerial, tradeAccountNo },
      submit: (confirmation) => TradeApi.batchPurchase({ items, payment, ...confirmation }),
      tellRefusal,
    });
    if (result) this.finish(result);
  }

  private finish(result: BatchPurchaseResultVO): void {
    const { items, payment } = this.args;
    const bought = (result.purchaseResultList ?? []).filter(isBought);
    if (bought.length > 0) rememberPayChannel(payment);
    for (const _ of bought) eventBus.fire(new TradeChangedEvent(TradeChange.purchased));
    if (this.page.isOnTop()) pushReplacementPage("BatchPayResultPage", { result, items });
    else {
      this.page.close();
      showToast(outcomeOf(result));
    }
  }
}
