import { type OrderVO, SalerType } from "@/api/trade/orders";
import { TradeApi } from "@/api/trade/TradeApi";
import { parseDateTime, timeStamp } from "@/core/time";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** Where the user sees what has become of his order. */
export interface OrderHistory {
  /** Why he had better look there before he orders the same again. */
  advice: string;
  /** Of the button that leads there. */
  title: string;
  open: () => void;
  /** What they say of these funds since that time, in words. */
  read: (funds: { code?: string }[], since: Date) => Promise<string>;
}

/** How far the clocks of the phone and of the books may differ. */
const TOLERANCE = 60_000;

export const transactionHistory: OrderHistory = {
  advice: "请先查看交易记录，以免重复交易。",
  title: "查看交易记录",
  open: () => pushPage("TransactionRecordsPage", { code: "" }),
  async read(funds, since) {
    const begin = timeStamp(new Date(since.getTime() - TOLERANCE));
    const orders = (await latestOrders()).filter(({ code }) => funds.some((fund) => fund.code === code));
    const lines = orders.filter((order) => isSince(order, begin)).map((order) => textOf(order, funds.length > 1));
    return lines.length > 0 ? `此后的交易记录：\n${lines.join("\n\n")}` : "此后暂无交易记录。";
  },
};

/** What they say of these orders, in their own words; nothing while all of them are under way. */
export async function stateInHistory(orderNos: string[]): Promise<string | undefined> {
  const named = new Set(orderNos.filter((orderNo) => orderNo !== ""));
  if (named.size === 0) return undefined;
  const orders = (await latestOrders()).filter(({ orderNo = "" }) => named.has(orderNo));
  if (orders.length < named.size) throw new Error("An order isn't among the latest");
  if (orders.every(({ inProcess }) => inProcess)) return undefined;
  const [state, ...others] = new Set(orders.map((order) => order.state));
  return others.length === 0
    ? state
    : orders.map(({ name, amount, state }) => `${name}\n${amount} ${state}`).join("\n\n");
}

async function latestOrders(): Promise<OrderVO[]> {
  const { orderList = [] } = await TradeApi.getOrderList({ fundCode: "", salerType: SalerType.direct, pageNum: 1 });
  return orderList;
}

/** What comes without a time, or in a form that nobody knows, may be since then. */
function isSince({ tradeDate = "" }: OrderVO, begin: string): boolean {
  return !parseDateTime(tradeDate) || tradeDate >= begin.slice(0, tradeDate.length);
}

function textOf({ tradeDate = "", name, typeStr, amount, state }: OrderVO, withName: boolean): string {
  const time = tradeDate.slice("2026-".length, "2026-01-05 08:03".length);
  return `${withName ? `${name}\n` : ""}${time} ${typeStr}\n${amount} ${state}`;
}
