import { TradeChange } from "@/core/events";
import { ApiError, saysExpired } from "@/core/net/envelope";
import { pause, timeStamp } from "@/core/time";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { ask } from "@/ui_kit/dialog/ask";
import { withLoading } from "@/ui_kit/dialog/loading";
import type { TradeOrder } from "./TradeOrder";
import { transactionHistory } from "./transactionHistory";
import type { Doubt } from "./unansweredOrders";

/** For so long the user waits for what his history says. */
const READ_WITHIN = 2000;

const deeds: Partial<Record<TradeChange, string>> = {
  [TradeChange.purchased]: "买入",
  [TradeChange.sold]: "卖出或转换",
  [TradeChange.planAdded]: "定投",
};

/**
 * The same was done with a fund before, and nobody knows what became of it: does the user mean that order or another
 * one? `refusal` is what the back-end has just said when it came again. Completes with nothing when he doesn't say.
 */
export async function askWhichOrder<R>(
  { since, funds, serialNumber }: Doubt,
  { change, history = transactionHistory }: TradeOrder<R>,
  refusal?: string,
): Promise<"same" | "another" | undefined> {
  let news: string | undefined;
  try {
    news = await withLoading(() => Promise.race([history.read(funds, since), pause(READ_WITHIN)]));
  } catch (error) {
    // Who has to log in first is asked after that.
    if (error instanceof ApiError && saysExpired(error.code)) {
      showFailure(error);
      return undefined;
    }
  }
  const time = timeStamp(since).slice("2026-".length, "2026-01-05 08:03".length);
  const names = `${funds[0]?.name}${funds.length > 1 ? `等${funds.length}只基金` : ""}`;
  const parts = [
    refusal && `再次提交未成功：${refusal}`,
    `您在${time}${deeds[change]}过${names}，尚未收到结果。`,
    news ?? `可能已经成功。${history.advice}`,
    serialNumber && "选择“继续上一笔”不会重复交易。",
  ];
  return ask<"same" | "another">((answer) =>
    showAlertDialog(parts.filter(Boolean).join("\n\n"), {
      title: "请确认是否重复交易",
      leftText: "再交易一笔",
      rightText: serialNumber ? "继续上一笔" : history.title,
      onLeft: () => answer("another"),
      onRight: serialNumber ? () => answer("same") : history.open,
    }),
  );
}
