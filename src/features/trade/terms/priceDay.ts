import { dayInChina, presentTime } from "@/core/time";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { agreesTo } from "@/ui_kit/dialog/ask";

/** The hour in China from which an order gets the price of the next trading day. */
const CLOSING = 15;

/** Whether an order made now gets the price of the same day as one made at `time`, by the back-end's clock. */
export function isOfPresentPriceDay(time: number): boolean {
  return dayInChina(time, CLOSING) === dayInChina(presentTime(), CLOSING);
}

/** Asks a user who has left a form open past 15:00 whether to order for the new day. `rule` says which one it is. */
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
