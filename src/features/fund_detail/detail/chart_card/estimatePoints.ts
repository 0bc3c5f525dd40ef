import type { NavEstimateLineVO } from "@/api/market/estimates";
import { currentTime, isoDay, parseDateTime } from "@/core/time";
import type { ChartPoint } from "../../charts/ChartPoint";

/** The number of points of a day: one for each minute from 9:30 to 15:05, without the lunch break. */
const MINUTES = 246;

/** Returns a point for each minute of the trading day. Future points have no value. Empty if there are no estimates. */
export function estimatePoints({ seriesList = [], estimatedDateFull = "" }: NavEstimateLineVO): ChartPoint[] {
  const [line] = seriesList;
  if (!line) return [];
  if (!line.data) throw new Error("A line without points");
  const { data } = line;
  const opening = timeOfDay(parseDateTime(estimatedDateFull) ?? new Date(currentTime()), "09:30");
  return Array.from({ length: MINUTES }, (_, minute) => ({
    time: new Date(opening + minute * 60_000),
    y: data[minute]?.y,
    z: data[minute]?.z ?? 0,
    y1: 0,
    y2: 0,
    label: "",
    hasEvent: false,
  }));
}

/** Whether new estimates may come: until 11:30, and from 12:59 to 14:59. */
export function isEstimateRefreshTime(now = new Date(currentTime())): boolean {
  const closing = timeOfDay(now, "15:00");
  const minutes = Math.trunc((closing - now.getTime()) / 60_000);
  return minutes > 0 && !(minutes >= 121 && minutes <= 209);
}

function timeOfDay(day: Date, time: string): number {
  return Date.parse(`${isoDay(day)}T${time}+08:00`);
}
