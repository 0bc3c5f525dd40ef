import { newSerialNumber } from "@/api/trade/serialNumber";
import type { ApiError } from "@/core/net/envelope";
import { oneAtATime } from "@/core/oneAtATime";
import { showTradeVerification, type TradeVerificationOptions } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { chooseSerialNumber } from "./chooseSerialNumber";
import { isStillWanted, type PriceDay } from "./priceDay";
import { isRefusal } from "./refusals";
import { unansweredOrders } from "./unansweredOrders";

/** What the user gives to confirm an order, and the number by which the back-end knows it again. */
export interface OrderConfirmation {
  serialNumber: string;
  tradePasswd: string;
  /** From the SMS, where one was asked for. */
  authCode?: string;
}

export interface TradeOrder<R> extends Pick<TradeVerificationOptions<R>, "actionCode" | "title" | "summary"> {
  /** All that makes this order another than the next. */
  content: object;
  submit: (confirmation: OrderConfirmation) => Promise<R>;
  /** False where the request has no place for the code of an SMS. */
  takesSmsCode?: boolean;
  /** A refusal that the user has seen pass by in a toast. */
  tellRefusal?: (error: ApiError) => void;
  /** Nobody knows whether the order was carried out. */
  tellNoAnswer?: () => void;
}

/**
 * Has the orders of one page confirmed and submits them. An order whose answer was lost may have been carried out: the
 * same one keeps its serial number when it is submitted again, so that it isn't carried out twice. A refusal in between,
 * of a mistyped password or of another order, says nothing about it.
 */
export class TradeSubmitter {
  /** Serial numbers by what was ordered. */
  private readonly unanswered = new Map<string, string>();
  private readonly unlessBusy = oneAtATime();

  /** `priceDay` is given where the page names it. */
  constructor(private readonly priceDay?: PriceDay) {}

  /** Completes with nothing when the user gave up, or was told why it didn't work. */
  async submit<R>(order: TradeOrder<R>): Promise<R | undefined> {
    const { actionCode, title, summary, takesSmsCode = true, tellNoAnswer } = order;
    const content = JSON.stringify(order.content);
    // Whoever tells it in his own words has other means to find out what became of it.
    const outlastsPage = tellNoAnswer === undefined;
    const serialNumber = await this.unlessBusy(() => this.prepare(content, outlastsPage));
    if (!serialNumber) return undefined;
    const send = (confirmation: Omit<OrderConfirmation, "serialNumber">) => {
      const submission = order.submit({ serialNumber, ...confirmation });
      return outlastsPage ? unansweredOrders.keep(content, serialNumber, submission) : submission;
    };
    try {
      const result = await showTradeVerification<R>({
        actionCode,
        title,
        summary,
        validate: (tradePasswd) => send({ tradePasswd }),
        onSubmit2fa: takesSmsCode ? (authCode, tradePasswd) => send({ tradePasswd, authCode }) : undefined,
      });
      if (result !== undefined) this.unanswered.delete(content);
      return result;
    } catch (error) {
      if (isRefusal(error)) (order.tellRefusal ?? showFailure)(error);
      else {
        this.unanswered.set(content, serialNumber);
        (tellNoAnswer ?? offerRecords)();
      }
      return undefined;
    }
  }

  /** Settles what the user has to know or say before. Gives the order's serial number, or nothing when he gave up. */
  private async prepare(content: string, outlastsPage: boolean): Promise<string | undefined> {
    if (this.priceDay && !(await isStillWanted(this.priceDay))) return undefined;
    const known = this.unanswered.get(content);
    return known ?? (outlastsPage ? chooseSerialNumber(content) : newSerialNumber());
  }
}

function offerRecords(): void {
  showAlertDialog("暂未收到交易结果。原样再次提交不会重复交易；如需更改，请先查看交易记录。", {
    leftText: "我知道了",
    rightText: "查看交易记录",
    onRight: () => pushPage("TransactionRecordsPage", { code: "" }),
  });
}
