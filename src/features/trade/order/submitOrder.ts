import { newSerialNumber } from "@/api/trade/serialNumber";
import { eventBus } from "@/core/EventBus";
import { TradeChangedEvent } from "@/core/events";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import { showTradeVerification } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { permitToSend } from "./sendingPermit";
import type { OrderConfirmation, OrderIntent, TradeOrder } from "./TradeOrder";
import { transactionHistory } from "./transactionHistory";
import { unansweredOrders } from "./unansweredOrders";

/**
 * Lets the user confirm an order, and sends it. Completes with the reply, or with `undefined` if the user gave up, or
 * was told why it didn't work. `checkAgain` runs right before each request, because the user may have taken a while to
 * type the password or an SMS code.
 */
export async function submitOrder<R>(order: TradeOrder<R>, checkAgain = async () => true): Promise<R | undefined> {
  const { actionCode, title, summary, needsPassword, change, takesSmsCode = true } = order;
  // If there is a question about an earlier order, the user answers it before typing the password.
  let unusedPermit = await permitToSend(order);
  if (!unusedPermit) return undefined;
  const send = async (confirmation: Omit<OrderConfirmation, "serialNumber">) => {
    // Each request needs a permit of its own, also after a mistyped password. The first one uses the permit from above.
    const permit = unusedPermit ?? (await permitToSend(order));
    unusedPermit = undefined;
    if (!permit || !(await checkAgain())) return undefined;
    const numbered = { ...confirmation, serialNumber: permit.reusableNumber ?? newSerialNumber() };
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
    // Pages reload after a refusal too, because its reason may be a change that the user has made on another phone.
    if (outcome) tellOthers(new TradeChangedEvent(change, outcome.kind === "unknown"));
    return undefined;
  }
  // Each event stands for one order. A purchase of several funds makes several orders, or none if all are refused.
  for (const _ of order.ordersIn(outcome.result) ?? []) tellOthers(new TradeChangedEvent(change));
  return outcome.result;
}

/** Sends the order. Rejects if the reply doesn't tell whether an order was made. */
async function answerTo<R>({ submit, ordersIn }: TradeOrder<R>, confirmation: OrderConfirmation): Promise<R> {
  const result = await submit(confirmation);
  if (ordersIn(result)) return result;
  throw new ApiError({ code: ReplyCode.unreadable, message: "获取订单编号异常,请稍后重试" });
}

function tellNoAnswer({ history = transactionHistory }: OrderIntent): void {
  showAlertDialog(`暂未收到交易结果。${history.advice}`, {
    leftText: "我知道了",
    rightText: history.title,
    onRight: history.open,
  });
}

function tellOthers(event: TradeChangedEvent): void {
  if (sessionStore.isLoggedIn) eventBus.fire(event);
}
