import { nextTradingDay } from "../../calendar";
import { type Call, Refusal } from "../../endpoint";
import { type Trader, traderOf } from "../../trading/trader";
import type { Order } from "../../world/Books";

/** Returns the orders that earlier requests with this serial number have created. */
export function ordersOf<K extends Order["kind"]>({ books }: Trader, kind: K, serialNumber: unknown) {
  return Object.values(books.orders).filter(
    (order): order is Extract<Order, { kind: K }> => order.kind === kind && order.serialNumber === String(serialNumber),
  );
}

/**
 * Returns `earlier`, the result of an earlier request with this serial number. If there is none, returns the result of
 * `answer`. After a rejection, a serial number can't be used again, unless only a captcha was missing.
 */
export function answerOnce<T>(call: Call, serialNumber: unknown, earlier: T | undefined, answer: () => T): T {
  if (earlier !== undefined) return earlier;
  const { refusals } = traderOf(call).books;
  const number = String(serialNumber);
  if (number in refusals) throw new Refusal("A1313", "请勿重复提交");
  try {
    return answer();
  } catch (refusal) {
    if (refusal instanceof Refusal && refusal.code !== "A0302") refusals[number] = refusal.msg;
    throw refusal;
  }
}

/** Returns the reply to a submitted trade. */
export function submitResult(call: Call, orderNo: string) {
  const { ledger } = traderOf(call);
  const entry = ledger.entries.find(({ order }) => order.orderNo === orderNo);
  if (!entry) throw new Error(`No order ${orderNo}`);
  const { order, confirmDay } = entry;
  return {
    amount: order.kind === "purchase" ? order.amount : order.shares,
    code: order.code,
    confirmDate: confirmDay,
    name: ledger.fund(order.code).name,
    orderNo,
    ...(order.kind === "purchase" && { payAmount: order.amount }),
    profitDate: nextTradingDay(confirmDay),
    "2fa": false,
  };
}
