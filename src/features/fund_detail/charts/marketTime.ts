import { timeStamp } from "@/core/time";

const LUNCH = 90 * 60_000;

/**
 * The points of a trading day lie one minute apart, without its lunch break: what comes after 11:30 happened an hour
 * and a half later than the point says.
 */
export function marketTime(slot: Date): Date {
  const isAfterLunch = timeStamp(slot).slice(11) > "11:30:00";
  return isAfterLunch ? new Date(slot.getTime() + LUNCH) : slot;
}

/** "13:01" */
export function marketClock(slot: Date): string {
  return timeStamp(marketTime(slot)).slice(11, 16);
}

/** "03-18 13:01" */
export function formatEstimateTime(slot: Date): string {
  return timeStamp(marketTime(slot)).slice(5, 16);
}
