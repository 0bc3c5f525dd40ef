import { type Day, isTradingDay, nextTradingDay } from "../market/calendar";

/** A moment at the exchanges, as "2026-12-31 10:05:00". */
export type Time = string;

const CHINA_OFFSET_MS = 8 * 3_600_000;

export function timeAt(millis: number): Time {
  return new Date(millis + CHINA_OFFSET_MS).toISOString().slice(0, 19).replace("T", " ");
}

export function now(): Time {
  return timeAt(Date.now());
}

export function dayOf(time: Time): Day {
  return time.slice(0, 10);
}

/** The day at whose net value an order is settled: orders from 15:00 on belong to the next trading day. */
export function priceDayOf(time: Time): Day {
  const day = dayOf(time);
  return isTradingDay(day) && time.slice(11) < "15:00" ? day : nextTradingDay(day);
}

/** "12-31" */
export function shortDay(day: Day): string {
  return day.slice(5);
}
