import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { ask } from "@/ui_kit/dialog/ask";
import { type Records, transactionRecords } from "./transactionRecords";

interface Unanswered {
  serialNumber: string;
  /** Whether it can go on under its number. */
  canGoOn: boolean;
  /** What the back-end has just said when the order came again. */
  refusal?: string;
}

/**
 * The same was ordered before, and nobody knows what became of it: does the user mean that order or another one?
 * Completes with nothing when he doesn't say.
 */
export function askWhichOrder(
  { serialNumber, canGoOn, refusal }: Unanswered,
  records?: Records,
): Promise<"same" | "another" | undefined> {
  const { advice, title, open } = records ?? transactionRecords;
  const hint = canGoOn && !records ? "选择“继续上一笔”不会重复交易。" : advice;
  const reason = refusal ? `${refusal}\n\n` : "";
  const time = serialNumber.slice("2026-".length, "2026-01-05 08:03".length);
  return ask<"same" | "another">((answer) =>
    showAlertDialog(`${reason}您在${time}提交过同样的交易，尚未收到结果，可能已经成功。${hint}`, {
      title: "请确认是否重复交易",
      leftText: "再交易一笔",
      rightText: canGoOn ? "继续上一笔" : title,
      onLeft: () => answer("another"),
      onRight: canGoOn ? () => answer("same") : open,
    }),
  );
}
