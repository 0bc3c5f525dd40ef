import { type OrderVO, SalerType } from "@/api/trade/orders";
import { TradeApi } from "@/api/trade/TradeApi";
import { parseDateTime, timeStamp } from "@/core/time";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** A page on which the user can see whether an order was carried out. */
export interface OrderHistory {
  /** Advises the user to look at the page. Shown after a lost reply. */
  advice: string;
  /** The text of the button that opens the page. */
  title: string;
  open: () => void;
  /** Completes with the page's entries for these funds since `since`, as a text. "" if there are none. */
  read: (funds: { code?: string }[], since: Date) => Promise<string>;
}

/**
 * In milliseconds. An order's time in the transaction records may be this much earlier than the time at which it was
 * sent, because the clocks differ. Nobody places two orders so quickly, so an earlier order isn't found by mistake.
 */
const TOLERANCE = 10_000;

export const transactionHistory: OrderHistory = {
  advice: "请先查看交易记录，以免重复交易。",
  title: "查看交易记录",
  open: () => pushPage("TransactionRecordsPage", { code: "" }),
  async read(funds, since) {
    const begin = timeStamp(new Date(since.getTime() - TOLERANCE));
    const lines: string[] = [];
    // Sends a request for each fund, because only the first page is loaded, and orders of other funds could fill it.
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

/** Whether an order was made since `begin`. Also true if its time is missing or unreadable, because it may be new. */
function isSince({ tradeDate = "" }: OrderVO, begin: string): boolean {
  return !parseDateTime(tradeDate) || tradeDate >= begin.slice(0, tradeDate.length);
}

function textOf(order: OrderVO, withName: boolean): string {
  const { tradeDate = "", name = "--", typeStr = "--", amount = "--", state = "" } = order;
  const time = tradeDate.slice("2026-".length, "2026-01-05 08:03".length);
  return `${withName ? `${name}\n` : ""}${time} ${typeStr}\n${amount} ${state}`;
}
