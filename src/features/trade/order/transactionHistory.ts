import { type OrderVO, SalerType } from "@/api/trade/orders";
import { TradeApi } from "@/api/trade/TradeApi";
import { parseDateTime, timeStamp } from "@/core/time";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** A page on which the user can see whether an order was carried out. */
export interface OrderHistory {
  /** The advice to look at the page before ordering the same again. */
  advice: string;
  /** The text of the button that opens the page. */
  title: string;
  open: () => void;
  /** Completes with a text on what the page shows of the funds since that time, or with "" if it shows nothing. */
  read: (funds: { code?: string }[], since: Date) => Promise<string>;
}

/**
 * In milliseconds. How far the clock of the transaction records may be behind that of the back-end's replies. A user
 * takes longer for another order, so an order before the unanswered one isn't found by mistake.
 */
const TOLERANCE = 10_000;

export const transactionHistory: OrderHistory = {
  advice: "请先查看交易记录，以免重复交易。",
  title: "查看交易记录",
  open: () => pushPage("TransactionRecordsPage", { code: "" }),
  async read(funds, since) {
    const begin = timeStamp(new Date(since.getTime() - TOLERANCE));
    const lines: string[] = [];
    // One request for each fund, because only the first page is loaded, which orders of other funds could fill.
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

/** Returns true also if the order's time is missing or unreadable, because the order may be new. */
function isSince({ tradeDate = "" }: OrderVO, begin: string): boolean {
  return !parseDateTime(tradeDate) || tradeDate >= begin.slice(0, tradeDate.length);
}

function textOf({ tradeDate = "", name, typeStr, amount, state }: OrderVO, withName: boolean): string {
  const time = tradeDate.slice("2026-".length, "2026-01-05 08:03".length);
  return `${withName ? `${name}\n` : ""}${time} ${typeStr}\n${amount} ${state}`;
}
