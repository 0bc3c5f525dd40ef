import { addDays, type Day, isTradingDay, nextTradingDay, today } from "../market/calendar";
import type { Fund } from "../market/funds";
import { now } from "./time";

/**
 * When shares bought at the net value of a day can be sold: any day from then on or, where the fund rolls over, on
 * that very day before 15:00. Missing where nothing binds them.
 */
export function openDay({ holdingDays, rolling }: Fund, since: Day): Day | undefined {
  if (!holdingDays) return undefined;
  let end = addDays(nextTradingDay(since), holdingDays);
  while (rolling && firstOpenDay(end) < today()) end = addDays(end, holdingDays);
  return firstOpenDay(end);
}

export function isOpen(fund: Fund, since: Day): boolean {
  const day = openDay(fund, since);
  if (day === undefined) return true;
  return fund.rolling ? day === today() && now().slice(11) < "15:00" : day <= today();
}

function firstOpenDay(day: Day): Day {
  return isTradingDay(day) ? day : nextTradingDay(day);
}
