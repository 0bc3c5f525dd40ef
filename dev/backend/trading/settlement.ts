import { addTradingDays, type Day, isTradingDay, nextTradingDay } from "../calendar";
import { currentTime } from "../clock";
import { type Fund, isMoneyFund } from "../funds/funds";
import { kinds } from "../funds/kinds";

/** A moment at the exchanges, as "2026-12-31 10:05:00". */
export type Time = string;

const CHINA_OFFSET_MS = 8 * 3_600_000;

export function timeAt(millis: number): Time {
  return new Date(millis + CHINA_OFFSET_MS).toISOString().slice(0, 19).replace("T", " ");
}

export function now(): Time {
  return timeAt(currentTime());
}

/** Puts the earlier one first. */
export function byTime(one: { at: Time }, two: { at: Time }): number {
  return Number(one.at > two.at) - Number(one.at < two.at);
}

export function dayOf(time: Time): Day {
  return time.slice(0, 10);
}

/** The day at whose net value an order is settled: orders from 15:00 on belong to the next trading day. */
export function priceDayOf(time: Time): Day {
  const day = dayOf(time);
  return isTradingDay(day) && time.slice(11) < "15:00" ? day : nextTradingDay(day);
}

/** When a fund's order of this time is settled, confirmed and has earned for the first time. */
export function settlementOf({ establishedOn }: Fund, at = now()) {
  const orderDay = priceDayOf(at);
  // A new fund's first price is that of its first day.
  const priceDay = orderDay > establishedOn ? orderDay : establishedOn;
  const confirmDay = nextTradingDay(priceDay);
  return { priceDay, confirmDay, profitDay: nextTradingDay(confirmDay) };
}

/** The trading days after which the money of a sale is on the card. */
export function payoutDays(fund: Fund): number {
  if (isMoneyFund(fund)) return 1;
  const { type } = kinds[fund.kind];
  return type === "QDII" ? 7 : type === "FOF" ? 4 : 2;
}

export function arrivalDay(fund: Fund, priceDay: Day): Day {
  return addTradingDays(priceDay, payoutDays(fund));
}

/** The day on which the money of a dividend is on the card; the net value falls by it on an earlier one. */
export function dividendPaidOn(day: Day): Day {
  return addTradingDays(day, 2);
}

/** "12-31" */
export function shortDay(day: Day): string {
  return day.slice(5);
}
