import { makeAutoObservable } from "mobx";
import { type CancelOrderVO, type OrderDetailVO, OrderType } from "@/api/trade/orders";
import { TradeApi } from "@/api/trade/TradeApi";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { isNotEmptyString } from "@/core/text";
import { type TradeOrder, TradeSubmitter } from "@/features/trade";
import { AccountGate } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Loader } from "@/ui_kit/state/Loader";
import { onReturn } from "@/ui_kit/state/onReturn";

export class OrderDetailPageState {
  private readonly life = new Lifetime();
  private readonly submitter = new TradeSubmitter();
  private readonly orderNo: string;
  readonly detail: Loader<OrderDetailVO>;

  constructor({ orderNo }: { orderNo: string }) {
    this.orderNo = orderNo;
    this.detail = new Loader({
      life: this.life,
      load: () => TradeApi.getOrderDetail(orderNo),
      onFailed: showFailure,
    });
    makeAutoObservable<OrderDetailPageState, "life" | "submitter" | "orderNo">(this, {
      life: false,
      submitter: false,
      orderNo: false,
      detail: false,
    });
  }

  start(): void {
    onReturn(this.life, (wasLongAway) => wasLongAway && this.detail.load());
    this.detail.load();
  }

  dispose(): void {
    this.life.end();
  }

  /** The order of a plan isn't cancelled here but by way of the plan. */
  get action(): { text: string; onPress: () => void } | undefined {
    const { type, protocolNo, revocable } = this.detail.value ?? {};
    if (type === OrderType.plan && isNotEmptyString(protocolNo)) {
      return { text: "查看定投计划", onPress: () => this.openPlan() };
    }
    return revocable ? { text: "撤单", onPress: () => this.cancel() } : undefined;
  }

  private openPlan(): void {
    const { code = "", name = "", protocolNo = "", aipType = 0 } = this.detail.value ?? {};
    pushPage("AipPlanDetailPage", { code, name, protocolNo, tradeType: aipType });
  }

  private cancel(): void {
    AccountGate.checkBeforeTrade(async () => {
      const result = await this.submitter.submit(this.cancellation);
      if (isNotEmptyString(result?.orderNo)) this.finishCancellation();
    });
  }

  private get cancellation(): TradeOrder<CancelOrderVO> {
    const { orderNo } = this;
    return {
      actionCode: "cancelOrder",
      title: "撤单",
      content: { orderNo },
      submit: ({ tradePasswd }) => TradeApi.cancelOrder(orderNo, tradePasswd),
      takesSmsCode: false,
      tellRefusal: (error) => this.tellRefusal(error),
      tellNoAnswer: () => this.tellNoAnswer(),
    };
  }

  private finishCancellation(): void {
    showToast("撤单成功");
    this.detail.load();
    eventBus.fire(new TradeChangedEvent(TradeChange.orderCancelled));
  }

  /** It may be too late by now, which the order itself shows. */
  private tellRefusal(error: Error): void {
    showFailure(error);
    this.detail.load();
  }

  /** Without a network that is told instead, and another attempt does no harm. */
  private async tellNoAnswer(): Promise<void> {
    await this.detail.load();
    if (this.life.isOver || this.detail.error) return;
    showAlertDialog("暂未收到撤单结果，请以刷新后的订单状态为准。", { leftText: "我知道了" });
  }
}
