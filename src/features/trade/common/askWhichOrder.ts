import { newSerialNumber } from "@/api/trade/serialNumber";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { ask } from "@/ui_kit/dialog/ask";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** Where the user sees what has become of his order. */
export interface Records {
  /** Why he had better look there before he orders the same again. */
  advice: string;
  /** Of the button that leads there. */
  title: string;
  open: () => void;
}

export const transactionRecords: Records = {
  advice: "请先查看交易记录，以免重复交易。",
  title: "查看交易记录",
  open: () => pushPage("TransactionRecordsPage", { code: "" }),
};

interface Unanswered {
  serialNumber: string;
  /** Whether it can go on under its number. */
  canGoOn: boolean;
  /** What the back-end has just said when the order came again. */
  refusal?: string;
}

/**
 * The same was ordered before, and nobody knows what became of it: does the user mean that order or another one? Gives the
 * numbers of the requests that follow, or nothing when he doesn't say.
 */
export function askWhichOrder(
  { serialNumber, canGoOn, refusal }: Unanswered,
  records?: Records,
): Promise<(() => string) | undefined> {
  const { advice, title, open } = records ?? transactionRecords;
  const hint = canGoOn && !records ? "选择“继续上一笔”不会重复交易。" : advice;
  const reason = refusal ? `${refusal}\n\n` : "";
  const time = serialNumber.slice("2026-".length, "2026-01-05 08:03".length);
  return ask<() => string>((answer) =>
    showAlertDialog(`${reason}您在${time}提交过同样的交易，尚未收到结果，可能已经成功。${hint}`, {
      title: "请确认是否重复交易",
      leftText: "再交易一笔",
      rightText: canGoOn ? "继续上一笔" : title,
      onLeft: () => answer(newSerialNumber),
      onRight: canGoOn ? () => answer(() => serialNumber) : open,
    }),
  );
}
