import { currentTime, dayInChina } from "@/core/time";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { agreesTo } from "@/ui_kit/dialog/ask";

/** The hour in China from which an order gets the price of the next trading day. */
const CLOSING = 15;

/** Returns true if 15:00 hasn't passed since `since`, so that an order still gets the same price. */
export function isPriceDayUnchanged(since: number): boolean {
  return dayInChina(since, CLOSING) === dayInChina(currentTime(), CLOSING);
}

/** Asks a user who has left a form open past 15:00 whether they accept the new price day, which `rule` names. */
export function wantsNewDay(rule: string): Promise<boolean> {
  return agreesTo((onRight) =>
    showAlertDialog(`已过15:00，${rule}。`, {
      title: "确认日期已更新",
      leftText: "取消",
      rightText: "继续",
      onRight,
    }),
  );
}
