/*
 * Opens a day picker for an expiry date and passes on a confirmed day only if it is in the future.
 */
import { currentTime, dayOf, isoDay, momentInChina, parseDateTime } from "@/core/time";
import { showToast } from "@/ui_kit/dialog/toast";
import { showDayPicker } from "@/ui_kit/pickers/dayPicker";

const DAY = 24 * 60 * 60 * 1000;

/** Lets the user choose the expiry date of an ID document. Dates have the form "yyyyMMdd". */
export function showExpiryPicker(current: string, onChoose: (day: string) => void): void {
  const now = currentTime();
  const [year, month] = dayOf(new Date(now));
  // Starts with the month, so past days can be picked too. `onConfirm` turns them down.
  const first = momentInChina(year, month, 1);
  const last = momentInChina(year + 40, 1, 1);
  const chosen = parseDateTime(current);
  const isOffered = chosen !== undefined && chosen >= first && chosen <= last;
  showDayPicker({
    title: "证件有效期",
    first,
    last,
    initial: isOffered ? chosen : new Date(now + DAY),
    onConfirm: (day) => {
      // The result `false` keeps the sheet open for another choice.
      if (day.getTime() > currentTime()) return onChoose(isoDay(day).replaceAll("-", ""));
      showToast("证件有效期时间必须大于当天");
      return false;
    },
  });
}
