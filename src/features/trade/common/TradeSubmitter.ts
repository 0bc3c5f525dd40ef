import { newSerialNumber } from "@/api/trade/serialNumber";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import { type FormGate, showTradeVerification, type TradeVerificationOptions } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { askWhichOrder, type Records, transactionRecords } from "./askWhichOrder";
import { isStillWanted, type PriceDay } from "./priceDay";
import { stateInRecords } from "./stateInRecords";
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
  /**
   * What the answer calls the orders that it has made, "" where one was made and has no name. Nothing where the answer leaves
   * open whether one was.
   */
  ordersIn: (result: R) => string[] | undefined;
  /** What has become since of something submitted before, while that is no longer under way; by the records, unless said. */
  stateOf?: (result: R) => Promise<string | undefined>;
  /** What others hear of, since the books may have changed. */
  change: TradeChange;
  /** False where the request has no place for the code of an SMS. */
  takesSmsCode?: boolean;
  /** Where the user sees what has become of it: among his transactions, unless said. */
  records?: Records;
}

/** For answers that name one order. */
export function orderNamed(orderNo: string | undefined): string[] | undefined {
  return orderNo ? [orderNo] : undefined;
}

/** Grows with what ends an order or changes a plan: a number may stand for that one. */
let endings = 0;

/**
 * Has the orders of one page confirmed and submits them. Each request has a serial number of its own. Only an order whose
 * answer was lost, and which may have been carried out, keeps its number when the same is submitted again, so that it isn't
 * carried out twice. The answer then speaks of the first time: what has become of that order since, the books say.
 */
export class TradeSubmitter {
  /** The orders without an answer of which the user has been told here, and how many had ended by then. */
  private readonly told = new Map<string, number>();
  private readonly unlessBusy = oneAtATime();

  /** `priceDay` is given where the page names it. */
  constructor(private readonly priceDay?: PriceDay) {}

  /**
   * Completes with nothing when the user gave up, or was told why it didn't work. `gate` is the one that has let the order
   * pass, if it needs one; `refusal` is what the back-end has just said to an order that came again.
   */
  async submit<R>(order: TradeOrder<R>, gate?: FormGate, refusal?: string): Promise<R | undefined> {
    const { actionCode, title, summary, needsPassword, takesSmsCode = true } = order;
    const tellNoAnswer = order.tellNoAnswer ?? (order.content && offerRecords);
    const names = [order.content, order.wish].flatMap((part) => (part ? JSON.stringify(part) : []));
    const [content = ""] = names;
    const nextNumber = await this.unlessBusy(() => this.prepare(names, order.records, refusal));
    if (!nextNumber) return undefined;
    const isRepeated = nextNumber !== newSerialNumber;
    let refusalOfRepeated: string | undefined;
    let state: string | undefined;

    const send = async (confirmation: Omit<OrderConfirmation, "serialNumber">): Promise<R | undefined> => {
      // The user may have taken his time over the password, or a captcha.
      if (!(await this.isPriceWanted())) return undefined;
      const serialNumber = nextNumber();
      const answer = readAnswer(order, order.submit({ serialNumber, ...confirmation }), isRepeated);
      const kept = await names.reduce((answered, name) => unansweredOrders.keep(name, serialNumber, answered), answer);
      state = kept.state;
      return state ? undefined : kept.result;
    };

    const outcome = await showTradeVerification<R>({
      actionCode,
      title,
      summary,
      needsPassword,
      validate: async (tradePasswd) => (!gate || (await gate.stillLets()) ? send({ tradePasswd }) : undefined),
      onSubmit2fa: takesSmsCode ? (authCode, tradePasswd) => send({ tradePasswd, authCode }) : undefined,
      tellRefusal(error) {
        // It says nothing of the first time, of which the user has to know before he orders anew.
        if (isRepeated) refusalOfRepeated = error.message;
        else showFailure(error);
      },
      tellNoAnswer,
    });
    if (state) {
      tellState(state);
      tellOthers(order.change, 1);
    }
    if (!outcome) return undefined;
    if (outcome.kind === "unknown") this.told.set(content, endings);
    else this.told.delete(content);
    const isDone = outcome.kind === "done";
    // What was refused may have been done on another phone.
    tellOthers(order.change, isDone ? (order.ordersIn(outcome.result) ?? []).length : 1);
    if (refusalOfRepeated !== undefined) return this.submit(order, gate, refusalOfRepeated);
    return isDone ? outcome.result : undefined;
  }

  /** Settles what the user has to know or say before. Gives the numbers of the requests, or nothing when he gave up. */
  private async prepare(
    [content = "", wish = ""]: string[],
    records?: Records,
    refusal?: string,
  ): Promise<(() => string) | undefined> {
    if (!(await this.isPriceWanted())) return undefined;
    const same = unansweredOrders.find(content);
    const serialNumber = same ?? unansweredOrders.find(wish);
    if (!serialNumber) return newSerialNumber;
    const canGoOn = same !== undefined && unansweredOrders.canGoOn(same);
    const isTold = this.told.get(content) === endings;
    return canGoOn && isTold ? () => serialNumber : askWhichOrder({ serialNumber, canGoOn, refusal }, records);
  }

  private async isPriceWanted(): Promise<boolean> {
    return !this.priceDay || isStillWanted(this.priceDay);
  }
}

interface Answer<R> {
  result: R;
  /** Of a repeated order that is no longer under way. */
  state: string | undefined;
}

async function readAnswer<R>(order: TradeOrder<R>, answer: Promise<R>, isRepeated: boolean): Promise<Answer<R>> {
  const result = await answer;
  const orders = order.ordersIn(result);
  if (!orders) throw new ApiError({ code: ReplyCode.unreadable, message: "获取订单编号异常,请稍后重试" });
  if (!isRepeated) return { result, state: undefined };
  try {
    return { result, state: await (order.stateOf ? order.stateOf(result) : stateInRecords(orders)) };
  } catch (cause) {
    throw new ApiError({ code: ReplyCode.unreadable, message: "查询订单状态异常,请稍后重试", cause });
  }
}

function tellOthers(change: TradeChange, count: number): void {
  if (change === TradeChange.orderCancelled || change === TradeChange.planChanged) endings++;
  if (!sessionStore.isLoggedIn) return;
  for (let told = 0; told < count; told++) eventBus.fire(new TradeChangedEvent(change));
}

function tellState(state: string): void {
  showAlertDialog(`这笔交易已经提交，没有重复提交，目前的状态是“${state}”。再次提交将是一笔新的交易。`, {
    leftText: "我知道了",
  });
}

function offerRecords(): void {
  showAlertDialog("暂未收到交易结果。原样再次提交不会重复交易；如需更改，请先查看交易记录。", {
    leftText: "我知道了",
    rightText: transactionRecords.title,
    onRight: transactionRecords.open,
  });
}
