import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import type { Outcome } from "@/core/net/Outcome";
import { oneAtATime } from "@/core/oneAtATime";
import { sessionStore } from "@/core/store/SessionStore";
import { type FormGate, showTradeVerification } from "@/features/verification";
import { showAlertDialog, showNotice } from "@/ui_kit/dialog/alerts";
import { askWhichOrder } from "./askWhichOrder";
import { OrderAttempt } from "./OrderAttempt";
import { isStillWanted, type PriceDay } from "./priceDay";
import { namesOf, type OrderConfirmation, type TradeOrder } from "./TradeOrder";
import { transactionRecords } from "./transactionRecords";
import { unansweredOrders } from "./unansweredOrders";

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
   * Completes with nothing when the user gave up, or was told why it didn't work. `gate` is the one that has let the
   * order pass, if it needs one.
   */
  async submit<R>(order: TradeOrder<R>, gate?: FormGate): Promise<R | undefined> {
    let refusal: string | undefined;
    let outcome: Outcome<R> | undefined;
    do {
      const attempt = await this.unlessBusy(() => this.prepare(order, refusal));
      outcome = attempt && (await this.confirm(attempt, gate));
      refusal = attempt?.refusal;
    } while (refusal !== undefined);
    return outcome?.kind === "done" ? outcome.result : undefined;
  }

  /**
   * Settles what the user has to know or say before, also after the refusal of an order that came again. Completes with
   * nothing when he gives up.
   */
  private async prepare<R>(order: TradeOrder<R>, refusal?: string): Promise<OrderAttempt<R> | undefined> {
    if (!(await this.isPriceWanted())) return undefined;
    const [content = "", wish = ""] = namesOf(order);
    const same = unansweredOrders.find(content);
    const serialNumber = same ?? unansweredOrders.find(wish);
    if (!serialNumber) return new OrderAttempt(order);
    const canGoOn = same !== undefined && unansweredOrders.canGoOn(same);
    const isTold = this.told.get(content) === endings;
    const meant = canGoOn && isTold ? "same" : await askWhichOrder({ serialNumber, canGoOn, refusal }, order.records);
    return meant && new OrderAttempt(order, meant === "same" ? serialNumber : undefined);
  }

  /** Completes with how it has ended, of which everybody has been told. */
  private async confirm<R>(attempt: OrderAttempt<R>, gate?: FormGate): Promise<Outcome<R> | undefined> {
    const { order } = attempt;
    const { actionCode, title, summary, needsPassword, takesSmsCode = true } = order;
    // The user may have taken his time over the password, an SMS code or a captcha.
    const isStillRight = async () => (!gate || (await gate.stillLets())) && this.isPriceWanted();
    const send = async (confirmation: Omit<OrderConfirmation, "serialNumber">) =>
      (await isStillRight()) ? attempt.send(confirmation) : undefined;
    const outcome = await showTradeVerification<R>({
      actionCode,
      title,
      summary,
      needsPassword,
      validate: (tradePasswd) => send({ tradePasswd }),
      onSubmit2fa: takesSmsCode ? (authCode, tradePasswd) => send({ tradePasswd, authCode }) : undefined,
      tellRefusal: (error) => attempt.refused(error),
      tellNoAnswer: order.tellNoAnswer ?? (order.content && offerRecords),
    });
    if (attempt.state) {
      tellState(attempt.state);
      tellOthers(order.change, 1);
    }
    if (outcome) this.follow(order, outcome);
    return outcome;
  }

  private follow<R>(order: TradeOrder<R>, outcome: Outcome<R>): void {
    const [content = ""] = namesOf(order);
    if (outcome.kind === "unknown") this.told.set(content, endings);
    else this.told.delete(content);
    // What was refused may have been done on another phone.
    tellOthers(order.change, outcome.kind === "done" ? (order.ordersIn(outcome.result) ?? []).length : 1);
  }

  private async isPriceWanted(): Promise<boolean> {
    return !this.priceDay || isStillWanted(this.priceDay);
  }
}

function tellOthers(change: TradeChange, count: number): void {
  if (change === TradeChange.orderCancelled || change === TradeChange.planChanged) endings++;
  if (!sessionStore.isLoggedIn) return;
  for (let told = 0; told < count; told++) eventBus.fire(new TradeChangedEvent(change));
}

function tellState(state: string): void {
  showNotice(`这笔交易已经提交，没有重复提交。再次提交将是一笔新的交易。目前的状态：\n\n${state}`);
}

function offerRecords(): void {
  showAlertDialog("暂未收到交易结果。原样再次提交不会重复交易；如需更改，请先查看交易记录。", {
    leftText: "我知道了",
    rightText: transactionRecords.title,
    onRight: transactionRecords.open,
  });
}
