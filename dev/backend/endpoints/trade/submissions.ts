import { nextTradingDay } from "../../calendar";
import { type Call, Refusal } from "../../endpoint";
import { type Trader, traderOf } from "../../trading/trader";
import type { Order } from "../../world/Books";

/** The orders that an earlier submission with the same serial number has made. */
export function ordersOf<K extends Order["kind"]>({ books }: Trader, kind: K, serialNumber: unknown) {
  return Object.values(books.orders).filter(
    (order): order is Extract<Order, { kind: K }> => order.kind === kind && order.serialNumber === String(serialNumber),
  );
}

/**
 * Answers a submission, or with `earlier` where one with this number was carried out. Each request brings a number of
 * its own: one that was refused can't come again, even if all is in order now, unless it only lacked a captcha.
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

/** The reply to a trade: what the books say of its order. */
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
