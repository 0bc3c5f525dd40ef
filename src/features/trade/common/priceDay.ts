import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { ask } from "@/ui_kit/dialog/ask";

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** From 15:00 in China on an order gets the price of the next trading day, wherever the user is. */
const CLOSING = 7 * HOUR;

/** What a page says of the days on which its orders get their price and are confirmed. */
export interface PriceDay {
  /** When that was loaded. */
  loadedAt: () => number;
  text: () => string | undefined;
  /** Tells of a failure. */
  reload: () => Promise<void>;
}

/** Before an order: whoever has left the page open past the closing hour is told of the new days, and may turn back. */
export async function isStillWanted({ loadedAt, text, reload }: PriceDay): Promise<boolean> {
  if (loadedAt() > lastClosing()) return true;
  const earlier = text();
  await reload();
  if (loadedAt() <= lastClosing()) return false;
  const present = text();
  if (!present || present === earlier) return true;
  const agrees = await ask<true>((answer) =>
    showAlertDialog(`已过15:00，${present}。`, {
      title: "确认日期已更新",
      leftText: "取消",
      rightText: "继续",
      onRight: () => answer(true),
    }),
  );
  return agrees === true;
}

function lastClosing(): number {
  return Math.floor((Date.now() - CLOSING) / DAY) * DAY + CLOSING;
}
