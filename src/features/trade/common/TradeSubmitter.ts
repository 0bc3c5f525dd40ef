import { newSerialNumber } from "@/api/trade/serialNumber";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { showTradeVerification, type TradeVerificationOptions } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";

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

  /** Completes with nothing when the user gave up, or was told why it didn't work. */
  async submit<R>(order: TradeOrder<R>): Promise<R | undefined> {
    const { actionCode, title, summary, takesSmsCode = true } = order;
    const content = JSON.stringify(order.content);
    const serialNumber = this.unanswered.get(content) ?? newSerialNumber();
    try {
      const result = await showTradeVerification<R>({
        actionCode,
        title,
        summary,
        validate: (tradePasswd) => order.submit({ serialNumber, tradePasswd }),
        onSubmit2fa: takesSmsCode
          ? (authCode, tradePasswd) => order.submit({ serialNumber, tradePasswd, authCode })
          : undefined,
      });
      if (result !== undefined) this.unanswered.delete(content);
      return result;
    } catch (error) {
      if (isRefusal(error)) (order.tellRefusal ?? showFailure)(error);
      else {
        this.unanswered.set(content, serialNumber);
        (order.tellNoAnswer ?? tellNoAnswer)();
      }
      return undefined;
    }
  }
}

/** Whether the back-end has said no; otherwise it may have carried the order out. */
export function isRefusal(error: unknown): error is ApiError {
  return error instanceof ApiError && error.code !== ReplyCode.noReply && error.code !== ReplyCode.unreadable;
}

function tellNoAnswer(): void {
  const message = "暂未收到交易结果。原样再次提交不会重复交易；如需更改，请先查看交易记录。";
  showAlertDialog(message, { leftText: "我知道了" });
}
