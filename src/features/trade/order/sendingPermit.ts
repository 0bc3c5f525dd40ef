import { TradeChange } from "@/core/events";
import { timeStamp } from "@/core/time";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { agreesTo } from "@/ui_kit/dialog/ask";
import { withLoading } from "@/ui_kit/dialog/loading";
import type { OrderIntent } from "./TradeOrder";
import { type OrderHistory, transactionHistory } from "./transactionHistory";
import { type UnansweredOrder, unansweredOrders } from "./unansweredOrders";

/** The permission to send one request for an order. */
export interface SendingPermit {
  /** The serial number of an earlier try without a reply. If it is used again, the order isn't carried out twice. */
  reusableNumber?: string;
}

const verbs: Partial<Record<TradeChange, string>> = {
  [TradeChange.purchased]: "买入",
  [TradeChange.sold]: "卖出或转换",
  [TradeChange.planAdded]: "定投",
};

/**
 * Checks whether an order may be sent. If an earlier order of the same kind for the same fund never got a reply, loads
 * the transaction records (for plans, the list of plans). If the earlier order isn't there, and its serial number can
 * be used for the new order, the new order is allowed without a question. Otherwise the user is asked whether to trade
 * once more. Completes with `undefined` if the order must not be sent.
 */
export async function permitToSend(order: OrderIntent): Promise<SendingPermit | undefined> {
  const unanswered = unansweredOrders.find(order);
  if (!unanswered) return {};
  const { funds, since, reusableNumber } = unanswered;
  const { change, history = transactionHistory } = order;
  try {
    const news = await withLoading(() => history.read(funds, since));
    if (!news && reusableNumber) return { reusableNumber };
    return (await wantsAnother(unanswered, change, history, news)) ? {} : undefined;
  } catch (error) {
    showFailure(error);
    return undefined;
  }
}

function wantsAnother(
  { funds, since }: UnansweredOrder,
  change: TradeChange,
  { title, open }: OrderHistory,
  news: string,
): Promise<boolean> {
  const time = timeStamp(since).slice("2026-".length, "2026-01-05 08:03".length);
  const names = `${funds[0]?.name ?? ""}${funds.length > 1 ? `等${funds.length}只基金` : ""}`;
  const parts = [
    `您在${time}${verbs[change]}过${names}，尚未收到结果。`,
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
