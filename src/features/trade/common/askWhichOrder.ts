import { newSerialNumber } from "@/api/trade/serialNumber";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { ask } from "@/ui_kit/dialog/ask";

/** What the question says beside the order's time. */
export interface OrderHints {
  /** In place of the general words. */
  advice?: string;
  /** Why the order was refused when it came again. */
  refusal?: string;
}

/**
 * The same was ordered before, and nobody knows what became of it: does the user mean that order or another one? Gives the
 * numbers of the requests that follow, or nothing when he doesn't say.
 */
export function askWhichOrder(
  unanswered: string,
  canGoOn: boolean,
  { advice, refusal }: OrderHints,
): Promise<(() => string) | undefined> {
  const hint = advice ?? (canGoOn ? "选择“继续上一笔”不会重复交易。" : "请先查看交易记录，以免重复交易。");
  const reason = refusal ? `${refusal}\n` : "";
  const time = unanswered.slice("2026-".length, "2026-01-05 08:03".length);
  return ask<() => string>((answer) =>
    showAlertDialog(`${reason}您在${time}提交过同样的交易，尚未收到结果，可能已经成功。${hint}`, {
      title: "请确认是否重复交易",
      leftText: "再交易一笔",
      rightText: canGoOn ? "继续上一笔" : "暂不交易",
      onLeft: () => answer(newSerialNumber),
      onRight: () => canGoOn && answer(() => unanswered),
    }),
  );
}
