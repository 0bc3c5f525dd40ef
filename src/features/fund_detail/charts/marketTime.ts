import { timeStamp } from "@/core/time";

/** In milliseconds. The exchanges are closed from 11:30 to 13:00. */
const LUNCH = 90 * 60_000;

/** Returns the real time of a point. Points leave out the lunch break, so those after 11:30 are 90 minutes early. */
export function marketTime(slot: Date): Date {
  const isAfterLunch = timeStamp(slot).slice(11) > "11:30:00";
  return isAfterLunch ? new Date(slot.getTime() + LUNCH) : slot;
}

/** Returns the real time of a point, such as "13:01". */
export function marketClock(slot: Date): string {
  return timeStamp(marketTime(slot)).slice(11, 16);
}

/** Returns the day and the real time of a point, such as "03-18 13:01". */
export function formatEstimateTime(slot: Date): string {
  return timeStamp(marketTime(slot)).slice(5, 16);
}
