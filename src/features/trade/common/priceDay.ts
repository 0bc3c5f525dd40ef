import { dayInChina, presentTime } from "@/core/time";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { agreesTo } from "@/ui_kit/dialog/ask";

/** From this hour on an order gets the price of the next trading day. */
const CLOSING = 15;

/** What a page says of the days on which its orders get their price and are confirmed. */
export interface PriceDay {
  /** When that was loaded, by the back-end's clock. */
  loadedAt: () => number;
  text: () => string | undefined;
  /** Tells of a failure. */
  reload: () => Promise<void>;
}

/** Before an order: whoever has left the page open past the closing hour is told of the new days, and may turn back. */
export async function isStillWanted({ loadedAt, text, reload }: PriceDay): Promise<boolean> {
  if (isOfPresentDay(loadedAt())) return true;
  const earlier = text();
  await reload();
  if (!isOfPresentDay(loadedAt())) return false;
  const present = text();
  if (!present || present === earlier) return true;
  return agreesTo((onRight) =>
    showAlertDialog(`已过15:00，${present}。`, {
      title: "确认日期已更新",
      leftText: "取消",
      rightText: "继续",
      onRight,
    }),
  );
}

function isOfPresentDay(time: number): boolean {
  return dayInChina(time, CLOSING) === dayInChina(presentTime(), CLOSING);
}
