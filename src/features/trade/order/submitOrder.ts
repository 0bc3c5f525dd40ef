import { eventBus } from "@/core/EventBus";
import { TradeChangedEvent } from "@/core/events";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import { showTradeVerification } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { onPresentPage } from "@/ui_kit/navigation/PageStack";
import { numberFor } from "./numberFor";
import type { OrderConfirmation, TradeOrder } from "./TradeOrder";
import { transactionHistory } from "./transactionHistory";
import { unansweredOrders } from "./unansweredOrders";

/**
 * Has the user confirm an order, and submits it. Completes with nothing when he gave up, or was told why it didn't work.
 * `isStillRight` is asked before the order is sent: he may have taken his time over the password, an SMS code or a
 * captcha.
 */
export async function submitOrder<R>(order: TradeOrder<R>, isStillRight = async () => true): Promise<R | undefined> {
  const { actionCode, title, summary, needsPassword, change, takesSmsCode = true } = order;
  // Whoever has to say which order he means does so before he types his password.
  let number = await firstNumberFor(order);
  if (!number) return undefined;
  const send = async (confirmation: Omit<OrderConfirmation, "serialNumber">) => {
    if (!(await isStillRight())) return undefined;
    const giveNumber = number ?? (await numberFor(order));
    number = undefined;
    if (!giveNumber) return undefined;
    const numbered = { ...confirmation, serialNumber: giveNumber() };
    return unansweredOrders.submit(order, numbered, () => answerTo(order, numbered));
  };
  const outcome = await showTradeVerification<R>({
    actionCode,
    title,
    summary,
    needsPassword,
    validate: (tradePasswd) => send({ tradePasswd }),
    onSubmit2fa: takesSmsCode ? (authCode, tradePasswd) => send({ tradePasswd, authCode }) : undefined,
    tellNoAnswer: order.identity || order.history ? () => tellNoAnswer(order) : undefined,
  });
  if (outcome?.kind !== "done") {
    // What was refused may have been done on another phone.
    if (outcome) tellOthers(new TradeChangedEvent(change, outcome.kind === "unknown"));
    return undefined;
  }
  for (const _ of order.ordersIn(outcome.result) ?? []) tellOthers(new TradeChangedEvent(change));
  return outcome.result;
}

async function firstNumberFor(order: Parameters<typeof numberFor>[0]): ReturnType<typeof numberFor> {
  const stays = onPresentPage();
  return numberFor(order).catch((error) => repeatAfterCaptcha(error, stays, () => firstNumberFor(order)));
}

async function answerTo<R>({ submit, ordersIn }: TradeOrder<R>, confirmation: OrderConfirmation): Promise<R> {
  const result = await submit(confirmation);
  if (ordersIn(result)) return result;
  throw new ApiError({ code: ReplyCode.unreadable, message: "获取订单编号异常,请稍后重试" });
}

function tellNoAnswer({ history = transactionHistory }: Pick<TradeOrder<unknown>, "history">): void {
  showAlertDialog(`暂未收到交易结果。${history.advice}`, {
    leftText: "我知道了",
    rightText: history.title,
    onRight: history.open,
  });
}

function tellOthers(event: TradeChangedEvent): void {
  if (sessionStore.isLoggedIn) eventBus.fire(event);
}
