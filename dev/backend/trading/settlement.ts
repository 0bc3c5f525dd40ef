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

/**
 * Returns the day whose net value an order gets. From 15:00 on, it is the next trading day. For new funds, use
 * `settlementOf`.
 */
export function priceDayOf(time: Time): Day {
  const day = dayOf(time);
  return isTradingDay(day) && time.slice(11) < "15:00" ? day : nextTradingDay(day);
}

/** Returns the days on which an order gets its price, is confirmed, and shows its first profit. */
export function settlementOf({ establishedOn }: Fund, at = now()) {
  const orderDay = priceDayOf(at);
  // An order for a new fund gets the price of the fund's first day.
  const priceDay = orderDay > establishedOn ? orderDay : establishedOn;
  const confirmDay = nextTradingDay(priceDay);
  return { priceDay, confirmDay, profitDay: nextTradingDay(confirmDay) };
}

/** Returns how many trading days after the price day the money of a sale reaches the card. */
export function payoutDays(fund: Fund): number {
  if (isMoneyFund(fund)) return 1;
  const { type } = kinds[fund.kind];
  return type === "QDII" ? 7 : type === "FOF" ? 4 : 2;
}

export function arrivalDay(fund: Fund, priceDay: Day): Day {
  return addTradingDays(priceDay, payoutDays(fund));
}

/** Returns the day on which a dividend reaches the card. On `day`, the dividend was taken out of the net value. */
export function dividendPaidOn(day: Day): Day {
  return addTradingDays(day, 2);
}

/**
 * Returns the first day on which shares bought on `since` can be sold. `undefined` if they can be sold at any time.
 * Shares of a rolling fund can only be sold on the last day of each period. For them, returns the next such day from
 * `from` on.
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
