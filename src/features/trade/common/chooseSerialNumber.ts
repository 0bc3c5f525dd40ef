import { newSerialNumber } from "@/api/trade/serialNumber";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { ask } from "@/ui_kit/dialog/ask";
import { unansweredOrders } from "./unansweredOrders";

/**
 * The number of a new order. Where the same was ordered before and nobody knows what became of it, the user says whether
 * he means that order or another one; nothing when he doesn't say.
 */
export async function chooseSerialNumber(content: string): Promise<string | undefined> {
  const unanswered = unansweredOrders.find(content);
  if (!unanswered) return newSerialNumber();
  const time = unanswered.slice("2026-".length, "2026-01-05 08:03".length);
  const message = `您在${time}提交过同样的交易，尚未收到结果，可能已经成功。选择“继续上一笔”不会重复交易。`;
  return ask<string>((answer) =>
    showAlertDialog(message, {
      title: "请确认是否重复交易",
      leftText: "再交易一笔",
      rightText: "继续上一笔",
      onLeft: () => answer(newSerialNumber()),
      onRight: () => answer(unanswered),
    }),
  );
}
