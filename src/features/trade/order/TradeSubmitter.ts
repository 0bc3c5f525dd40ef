import { eventBus } from "@/core/EventBus";
import { type TradeChange, TradeChangedEvent } from "@/core/events";
import type { Outcome } from "@/core/net/Outcome";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import { showTradeVerification } from "@/features/verification";
import { showAlertDialog, showNotice } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { untilPageIsLeft } from "@/ui_kit/navigation/PageStack";
import { askWhichOrder } from "./askWhichOrder";
import { OrderAttempt } from "./OrderAttempt";
import type { OrderConfirmation, TradeOrder } from "./TradeOrder";
import { transactionHistory } from "./transactionHistory";
import { type Doubt, unansweredOrders } from "./unansweredOrders";

/**
 * Has the orders of one page confirmed and submits them. Each request has a serial number of its own. Only an order
 * whose answer was lost, and which may have been carried out, keeps its number when the same is submitted again, so that
 * it isn't carried out twice. The answer then speaks of the first time: what has become of that order since, the books
 * say.
 */
export class TradeSubmitter {
  /**
   * The order without an answer that the user has been told to submit again as it is. He isn't asked about it as long as
   * he stays on the page and has what he `held`.
   */
  private promised: { serialNumber: string; held?: number; stays: () => boolean } | undefined;
  private readonly unlessBusy = oneAtATime();

  /**
   * Completes with nothing when the user gave up, or was told why it didn't work. `isStillRight` is asked before the
   * order is sent: he may have taken his time over the password, an SMS code or a captcha.
   */
  async submit<R>(order: TradeOrder<R>, isStillRight = async () => true): Promise<R | undefined> {
    let refusal: string | undefined;
    let outcome: Outcome<R> | undefined;
    do {
      const attempt = await this.unlessBusy(() => this.prepare(order, refusal));
      outcome = attempt && (await this.confirm(attempt, isStillRight));
      refusal = attempt?.refusal;
    } while (refusal !== undefined);
    return outcome?.kind === "done" ? outcome.result : undefined;
  }

  /**
   * Settles what the user has to know or say before, also after the refusal of an order that came again. Completes with
   * nothing when he gives up.
   */
  private async prepare<R>(order: TradeOrder<R>, refusal?: string): Promise<OrderAttempt<R> | undefined> {
    const doubt = unansweredOrders.doubtOf(order);
    if (doubt?.isOnItsWay) {
      showToast("正在处理，请稍候");
      return undefined;
    }
    const isClear = !doubt || this.isPromised(doubt, order);
    const meant = isClear ? "same" : await askWhichOrder(doubt, order, refusal);
    if (!meant) return undefined;
    // Without a doubt there is none, and the order gets a number of its own.
    const firstNumber = meant === "same" ? doubt?.serialNumber : undefined;
    // Whoever orders something else may have the same again in mind after that.
    if (!firstNumber) this.promised = undefined;
    return new OrderAttempt(order, firstNumber);
  }

  private isPromised<R>({ serialNumber }: Doubt, { identity }: TradeOrder<R>): boolean {
    const { promised } = this;
    return promised?.serialNumber === serialNumber && promised?.held === identity?.held && promised?.stays() === true;
  }

  /** Completes with how it has ended, of which everybody has been told. */
  private async confirm<R>(
    attempt: OrderAttempt<R>,
    isStillRight: () => Promise<boolean>,
  ): Promise<Outcome<R> | undefined> {
    const { order } = attempt;
    const { actionCode, title, summary, needsPassword, change, takesSmsCode = true } = order;
    const stays = untilPageIsLeft();
    const send = async (confirmation: Omit<OrderConfirmation, "serialNumber">) =>
      (await isStillRight()) ? attempt.send(confirmation) : undefined;
    const outcome = await showTradeVerification<R>({
      actionCode,
      title,
      summary,
      needsPassword,
      validate: (tradePasswd) => send({ tradePasswd }),
      // A number that was refused for want of a code is used up.
      onSubmit2fa:
        takesSmsCode && !attempt.firstNumber ? (authCode, tradePasswd) => send({ tradePasswd, authCode }) : undefined,
      tellRefusal: (error) => attempt.refused(error),
      tellNoAnswer: order.identity || order.history ? () => this.tellNoAnswer(order, stays) : undefined,
    });
    if (attempt.state) tellState(attempt.state);
    // What was refused may have been done on another phone.
    if (outcome?.kind === "done") tellOthers(change, (order.ordersIn(outcome.result) ?? []).length);
    else if (outcome || attempt.state) tellOthers(change, 1);
    return outcome;
  }

  private tellNoAnswer<R>(order: TradeOrder<R>, stays: () => boolean): void {
    const { identity, history = transactionHistory } = order;
    const serialNumber = unansweredOrders.doubtOf(order)?.serialNumber;
    if (serialNumber) this.promised = { serialNumber, held: identity?.held, stays };
    const advice = serialNumber ? "原样再次提交不会重复交易；如需更改，请先查看交易记录。" : history.advice;
    showAlertDialog(`暂未收到交易结果。${advice}`, {
      leftText: "我知道了",
      rightText: history.title,
      onRight: history.open,
    });
  }
}

function tellOthers(change: TradeChange, count: number): void {
  if (!sessionStore.isLoggedIn) return;
  for (let told = 0; told < count; told++) eventBus.fire(new TradeChangedEvent(change));
}

function tellState(state: string): void {
  showNotice(`这笔交易已经提交，没有重复提交。再次提交将是一笔新的交易。目前的状态：\n\n${state}`);
}
