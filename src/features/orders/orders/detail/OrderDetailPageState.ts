import { type CancelOrderVO, type OrderDetailVO, OrderType } from "@/api/trade/orders";
import { TradeApi } from "@/api/trade/TradeApi";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { isNotEmptyString } from "@/core/text";
import { orderNamed, submitOrder, type TradeOrder } from "@/features/trade";
import { AccountGate } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Loader } from "@/ui_kit/state/Loader";

export class OrderDetailPageState {
  readonly life = new Lifetime();
  private readonly orderNo: string;
  readonly detail: Loader<OrderDetailVO>;

  constructor({ orderNo }: { orderNo: string }) {
    this.orderNo = orderNo;
    this.detail = new Loader({
      life: this.life,
      load: () => TradeApi.getOrderDetail(orderNo),
      ages: true,
      onFailed: showFailure,
    });
    observed(this);
  }

  start(): void {
    this.life.on(TradeChangedEvent, (trade) => this.detail.renew(trade));
    this.detail.load();
  }

  /** The footer's button. It cancels the order or, if the order belongs to a plan, opens the plan. */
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

  private async cancel(): Promise<void> {
    const { mayTrade } = await AccountGate.checkBeforeTrade();
    if (mayTrade && (await submitOrder(this.cancellation))) showToast("撤单成功");
  }

  private get cancellation(): TradeOrder<CancelOrderVO> {
    const { orderNo } = this;
    return {
      actionCode: "cancelOrder",
      title: "撤单",
      submit: ({ tradePasswd }) => TradeApi.cancelOrder(orderNo, tradePasswd),
      ordersIn: (result) => orderNamed(result.orderNo),
      change: TradeChange.orderCancelled,
      takesSmsCode: false,
    };
  }
}
