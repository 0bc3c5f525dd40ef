import type { Call } from "../endpoint";
import { nextTradingDay } from "../market/calendar";
import type { Order } from "./books";
import { type Trader, traderOf } from "./trader";

/** The orders that an earlier submission with the same serial number has made. */
export function ordersOf<K extends Order["kind"]>({ books }: Trader, kind: K, serialNumber: unknown) {
  return Object.values(books.orders).filter(
    (order): order is Extract<Order, { kind: K }> => order.kind === kind && order.serialNumber === String(serialNumber),
  );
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
