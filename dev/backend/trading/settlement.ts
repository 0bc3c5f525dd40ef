import {
  addDays,
  addTradingDays,
  type Day,
  dayOf,
  isTradingDay,
  nextTradingDay,
  now,
  type Time,
  today,
  tradingDayFrom,
} from "../calendar";
import { isMoneyFund } from "../funds/funds";
import { kinds } from "../funds/kinds";
import type { Fund } from "../world/Fund";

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

/**
 * The first day from `from` on at whose net value shares can be sold that were bought at the one of `since`. Where
 * the fund rolls over that day alone is open, and after it a new period begins. Missing where nothing binds them.
 */
export function openDay({ holdingDays, rolling }: Fund, since: Day, from = today()): Day | undefined {
  if (!holdingDays) return undefined;
  let end = addDays(nextTradingDay(since), holdingDays);
  while (rolling && tradingDayFrom(end) < from) end = addDays(end, holdingDays);
  return tradingDayFrom(end);
}

export function isOpen(fund: Fund, since: Day, on: Day): boolean {
  const day = openDay(fund, since, on);
  return day === undefined || (fund.rolling ? day === on : day <= on);
}
