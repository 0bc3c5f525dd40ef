import { addDays, type Day, isTradingDay, nextTradingDay, today } from "../calendar";
import type { Fund } from "../funds/funds";

/**
 * The first day from `from` on at whose net value shares can be sold that were bought at the one of `since`. Where
 * the fund rolls over that day alone is open, and after it a new period begins. Missing where nothing binds them.
 */
export function openDay({ holdingDays, rolling }: Fund, since: Day, from = today()): Day | undefined {
  if (!holdingDays) return undefined;
  let end = addDays(nextTradingDay(since), holdingDays);
  while (rolling && firstOpenDay(end) < from) end = addDays(end, holdingDays);
  return firstOpenDay(end);
}

export function isOpen(fund: Fund, since: Day, on: Day): boolean {
  const day = openDay(fund, since, on);
  return day === undefined || (fund.rolling ? day === on : day <= on);
}

function firstOpenDay(day: Day): Day {
  return isTradingDay(day) ? day : nextTradingDay(day);
}
