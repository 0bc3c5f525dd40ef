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
  /** What it has of these funds since that time, in words; "" for nothing. */
  read: (funds: { code?: string }[], since: Date) => Promise<string>;
}

/**
 * In milliseconds: how far the books' clock may be behind the one that the back-end tells. Another order of the same fund
 * takes the user longer, and must not be taken for the one without an answer.
 */
const TOLERANCE = 10_000;

export const transactionHistory: OrderHistory = {
  advice: "请先查看交易记录，以免重复交易。",
  title: "查看交易记录",
  open: () => pushPage("TransactionRecordsPage", { code: "" }),
  async read(funds, since) {
    const begin = timeStamp(new Date(since.getTime() - TOLERANCE));
    const lines: string[] = [];
    // The latest of each fund: those of others might fill the page.
    for (const { code = "" } of funds) {
      const { orderList = [] } = await TradeApi.getOrderList({
        fundCode: code,
        salerType: SalerType.direct,
        pageNum: 1,
      });
      const orders = orderList.filter((order) => isSince(order, begin));
      lines.push(...orders.map((order) => textOf(order, funds.length > 1)));
    }
    return lines.length > 0 ? `此后的交易记录：\n${lines.join("\n\n")}` : "";
  },
};

/** What comes without a time, or in a form that nobody knows, may be since then. */
function isSince({ tradeDate = "" }: OrderVO, begin: string): boolean {
  return !parseDateTime(tradeDate) || tradeDate >= begin.slice(0, tradeDate.length);
}

function textOf({ tradeDate = "", name, typeStr, amount, state }: OrderVO, withName: boolean): string {
  const time = tradeDate.slice("2026-".length, "2026-01-05 08:03".length);
  return `${withName ? `${name}\n` : ""}${time} ${typeStr}\n${amount} ${state}`;
}
