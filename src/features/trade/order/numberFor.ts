import { newSerialNumber } from "@/api/trade/serialNumber";
import { TradeChange } from "@/core/events";
import { needsCaptcha } from "@/core/net/Outcome";
import { timeStamp } from "@/core/time";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { agreesTo } from "@/ui_kit/dialog/ask";
import { withLoading } from "@/ui_kit/dialog/loading";
import type { TradeOrder } from "./TradeOrder";
import { type OrderHistory, transactionHistory } from "./transactionHistory";
import { type Doubt, unansweredOrders } from "./unansweredOrders";

const deeds: Partial<Record<TradeChange, string>> = {
  [TradeChange.purchased]: "买入",
  [TradeChange.sold]: "卖出或转换",
  [TradeChange.planAdded]: "定投",
};

/**
 * Gives the serial number under which an order may go out. Where the same was done with a fund before, and nobody knows
 * what became of it, the user's history is read first. If that has nothing, the very same order goes out again under its
 * first number, by which the back-end knows it. Otherwise the user is asked, and nothing goes out unless he wants another
 * order.
 */
export async function numberFor(
  order: Pick<TradeOrder<unknown>, "identity" | "change" | "history">,
): Promise<(() => string) | undefined> {
  const doubt = unansweredOrders.doubtOf(order);
  if (!doubt) return newSerialNumber;
  const { funds, since, serialNumber } = doubt;
  const { change, history = transactionHistory } = order;
  try {
    const news = await withLoading(() => history.read(funds, since));
    if (!news && serialNumber) return () => serialNumber;
    return (await wantsAnother(doubt, change, history, news)) ? newSerialNumber : undefined;
  } catch (error) {
    // After a captcha it is read again.
    if (needsCaptcha(error)) throw error;
    showFailure(error);
    return undefined;
  }
}

function wantsAnother({ funds, since }: Doubt, change: TradeChange, { title, open }: OrderHistory, news: string) {
  const time = timeStamp(since).slice("2026-".length, "2026-01-05 08:03".length);
  const names = `${funds[0]?.name}${funds.length > 1 ? `等${funds.length}只基金` : ""}`;
  const parts = [
    `您在${time}${deeds[change]}过${names}，尚未收到结果。`,
    news || "目前尚未查到该笔交易；刚提交的交易可能稍后才会显示。",
  ];
  return agreesTo((onLeft) =>
    showAlertDialog(parts.join("\n\n"), {
      title: "请确认是否重复交易",
      leftText: "再交易一笔",
      rightText: title,
      onLeft,
      onRight: open,
    }),
  );
}
