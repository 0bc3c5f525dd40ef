import { newSerialNumber } from "@/api/trade/serialNumber";
import { ApiError, ReplyCode, saysExpired } from "@/core/net/envelope";
import { showFailure } from "@/ui_kit/dialog/alerts";
import type { OrderConfirmation, TradeOrder } from "./TradeOrder";
import { stateInHistory } from "./transactionHistory";
import { unansweredOrders } from "./unansweredOrders";

/** One try to submit an order: the first, or another one after an answer was lost, under the number of the first. */
export class OrderAttempt<R> {
  /** What has become of the order since the first try, if it is no longer under way. */
  state: string | undefined;
  /** Why it was refused when it came again. */
  refusal: string | undefined;

  constructor(
    readonly order: TradeOrder<R>,
    readonly firstNumber?: string,
  ) {}

  /** Completes with nothing where the first try has done it, and it has ended since. */
  async send(confirmation: Omit<OrderConfirmation, "serialNumber">): Promise<R | undefined> {
    const numbered = { ...confirmation, serialNumber: this.firstNumber ?? newSerialNumber() };
    const result = await unansweredOrders.submit(this.order, numbered, () => this.read(this.order.submit(numbered)));
    return this.state ? undefined : result;
  }

  /** Why the order was refused when it came again says nothing of its first try: the user is told of both together. */
  refused(error: ApiError): void {
    if (this.firstNumber && !saysExpired(error.code)) this.refusal = error.message;
    else showFailure(error);
  }

  private async read(answer: Promise<R>): Promise<R> {
    const result = await answer;
    const orders = this.order.ordersIn(result);
    if (!orders) throw unreadable("获取订单编号异常,请稍后重试");
    if (this.firstNumber) this.state = await this.findState(orders);
    return result;
  }

  private async findState(orders: string[]): Promise<string | undefined> {
    try {
      return await stateInHistory(orders);
    } catch (cause) {
      throw unreadable("查询订单状态异常,请稍后重试", cause);
    }
  }
}

function unreadable(message: string, cause?: unknown): ApiError {
  return new ApiError({ code: ReplyCode.unreadable, message, cause });
}
