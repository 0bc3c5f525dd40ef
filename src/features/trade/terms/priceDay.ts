import { dayInChina, presentTime } from "@/core/time";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { agreesTo } from "@/ui_kit/dialog/ask";

/** From this hour on an order gets the price of the next trading day. */
const CLOSING = 15;

/** Whether an order gets the price that it would have got at this time, by the back-end's clock. */
export function isOfPresentPriceDay(time: number): boolean {
  return dayInChina(time, CLOSING) === dayInChina(presentTime(), CLOSING);
}

/** Whoever has left a page open past the closing hour is told of the new days, and may turn back. */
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
