import { newSerialNumber } from "@/api/trade/serialNumber";
import { eventBus } from "@/core/EventBus";
import { type TradeChange, TradeChangedEvent } from "@/core/events";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import { isNotEmptyString } from "@/core/text";
import { showTradeVerification, type TradeVerificationOptions } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { askWhichOrder } from "./askWhichOrder";
import { isStillWanted, type PriceDay } from "./priceDay";
import { unansweredOrders } from "./unansweredOrders";

/** What the user gives to confirm an order, and the number by which the back-end knows it again. */
export interface OrderConfirmation {
  serialNumber: string;
  tradePasswd: string;
  /** From the SMS, where one was asked for. */
  authCode?: string;
}

export interface TradeOrder<R>
  extends Pick<TradeVerificationOptions<R>, "actionCode" | "title" | "summary" | "needsPassword" | "tellNoAnswer"> {
  /** All that makes this order another than the next. Missing where it does no harm to repeat it. */
  content?: object;
  /** The same as the user asked for it, where the content is reckoned from what he has: a third of his shares. */
  wish?: object;
  submit: (confirmation: OrderConfirmation) => Promise<R>;
  /** What the answer calls the orders that it has made. Where it has no name for one, nobody knows. */
  ordersIn: (result: R) => (string | undefined)[];
  /** What others hear of, since the books may have changed. */
  change: TradeChange;
  /** False where the request has no place for the code of an SMS. */
  takesSmsCode?: boolean;
  /** What the user had better do before he orders the same again. */
  advice?: string;
}

/**
 * Has the orders of one page confirmed and submits them. Each request has a serial number of its own. Only an order whose
 * answer was lost, and which may have been carried out, keeps its number when the same is submitted again, so that it isn't
 * carried out twice. A refusal in between, of a mistyped password perhaps, says nothing of it.
 */
export class TradeSubmitter {
  /** The orders without an answer of which the user has been told here. */
  private readonly told = new Set<string>();
  private readonly unlessBusy = oneAtATime();

  /** `priceDay` is given where the page names it. */
  constructor(private readonly priceDay?: PriceDay) {}

  /** Completes with nothing when the user gave up, or was told why it didn't work. */
  async submit<R>(order: TradeOrder<R>): Promise<R | undefined> {
    const { actionCode, title, summary, needsPassword, takesSmsCode = true } = order;
    const tellNoAnswer = order.tellNoAnswer ?? (order.content && offerRecords);
    const names = [order.content, order.wish].flatMap((part) => (part ? JSON.stringify(part) : []));
    const [content = "", wish = ""] = names;
    const nextNumber = await this.unlessBusy(() => this.prepare(content, wish, order.advice));
    if (!nextNumber) return undefined;
    const send = (confirmation: Omit<OrderConfirmation, "serialNumber">) => {
      const serialNumber = nextNumber();
      const answer = readAnswer(order, order.submit({ serialNumber, ...confirmation }));
      return names.reduce((kept, name) => unansweredOrders.keep(name, serialNumber, kept), answer);
    };
    const outcome = await showTradeVerification<R>({
      actionCode,
      title,
      summary,
      needsPassword,
      validate: (tradePasswd) => send({ tradePasswd }),
      onSubmit2fa: takesSmsCode ? (authCode, tradePasswd) => send({ tradePasswd, authCode }) : undefined,
      tellRefusal: showFailure,
      tellNoAnswer,
    });
    if (!outcome) return undefined;
    if (outcome.kind === "unknown") this.told.add(content);
    else this.told.delete(content);
    const isDone = outcome.kind === "done";
    // What was refused may have been done on another phone.
    tellOthers(order.change, isDone ? order.ordersIn(outcome.result).length : 1);
    return isDone ? outcome.result : undefined;
  }

  /** Settles what the user has to know or say before. Gives the numbers of the requests, or nothing when he gave up. */
  private async prepare(content: string, wish: string, advice?: string): Promise<(() => string) | undefined> {
    if (this.priceDay && !(await isStillWanted(this.priceDay))) return undefined;
    const same = unansweredOrders.find(content);
    const unanswered = same ?? unansweredOrders.find(wish);
    if (!unanswered) return newSerialNumber;
    const canGoOn = same !== undefined && unansweredOrders.canGoOn(same);
    return canGoOn && this.told.has(content) ? () => unanswered : askWhichOrder(unanswered, canGoOn, advice);
  }
}

async function readAnswer<R>({ ordersIn }: TradeOrder<R>, answer: Promise<R>): Promise<R> {
  const result = await answer;
  if (ordersIn(result).every(isNotEmptyString)) return result;
  throw new ApiError({ code: ReplyCode.unreadable, message: "获取订单编号异常,请稍后重试" });
}

function tellOthers(change: TradeChange, count: number): void {
  if (!sessionStore.isLoggedIn) return;
  for (let told = 0; told < count; told++) eventBus.fire(new TradeChangedEvent(change));
}

function offerRecords(): void {
  showAlertDialog("暂未收到交易结果。原样再次提交不会重复交易；如需更改，请先查看交易记录。", {
    leftText: "我知道了",
    rightText: "查看交易记录",
    onRight: () => pushPage("TransactionRecordsPage", { code: "" }),
  });
}
