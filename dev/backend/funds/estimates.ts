import { addDays, type Day, isTradingDay, lastTradingDay, minuteOfDay, momentOf, today } from "../calendar";
import type { Fund, FundKind } from "../world/Fund";
import { kinds } from "./kinds";
import { TRADING_DAYS_A_YEAR } from "./markets";
import { navOn, round } from "./netValues";
import { bell, randomOf } from "./random";

/** Estimates of a fund's net value for each minute of a trading day. */
interface Estimates {
  day: Day;
  points: EstimatePoint[];
  isUpdating: boolean;
}

interface EstimatePoint {
  /** Counted from midnight. */
  minute: number;
  nav: number;
  /** In percent, against the net value of the previous trading day. */
  change: number;
}

// In minutes. `LUNCH` and `MINUTES` are lengths, the others count from midnight.
const OPENING = 9.5 * 60;
const NOON = 11.5 * 60;
const LUNCH = 1.5 * 60;
const CLOSING = 15 * 60;
const MINUTES = CLOSING - LUNCH - OPENING;

const estimatedKinds: FundKind[] = ["stocks", "mixed", "index", "cautious"];

export function supportsEstimates({ kind }: Fund): boolean {
  return estimatedKinds.includes(kind);
}

/**
 * Returns today's estimates up to now. If the exchanges haven't opened today, returns all estimates of the last trading
 * day. A day's estimates end close to the net value that is published later.
 */
export function estimatesOf(fund: Fund): Estimates | undefined {
  const now = minuteOfDay();
  const hasOpened = isTradingDay(today()) && now >= OPENING;
  const day = hasOpened ? today() : lastTradingDay(addDays(today(), -1));
  const before = navOn(fund, addDays(day, -1));
  const after = navOn(fund, day);
  if (!supportsEstimates(fund) || !before || !after) return undefined;
  const isToday = day === today();
  const count = isToday ? minutesTraded(now) : MINUTES;
  const points = pathTo(fund, day, after.change)
    .slice(0, count + 1)
    .map((change, index) => ({ minute: minuteAt(index), change, nav: round(before.nav * (1 + change / 100), 4) }));
  return { day, points, isUpdating: isToday && now <= CLOSING };
}

/** Returns the latest estimate, with its time in milliseconds since the epoch. */
export function latestEstimate(fund: Fund) {
  const estimates = estimatesOf(fund);
  const point = estimates?.points.at(-1);
  if (!estimates || !point) return undefined;
  return { ...point, time: momentOf(estimates.day, point.minute), isUpdating: estimates.isUpdating };
}

/** Returns the change since the previous day in percent, for each minute. The last is near the day's real `change`. */
function pathTo(fund: Fund, day: Day, change: number): number[] {
  const random = randomOf(`estimates ${fund.portfolio} ${day}`);
  const { character } = kinds[fund.kind];
  const swing = (100 * (0.08 * character.stocks + character.swing)) / Math.sqrt(TRADING_DAYS_A_YEAR * MINUTES);
  const end = change + 0.06 * bell(random);
  const walk = [0];
  while (walk.length <= MINUTES) walk.push((walk.at(-1) as number) + swing * bell(random));
  const drift = end - (walk.at(-1) as number);
  return walk.map((value, index) => round(value + (drift * index) / MINUTES, 2));
}

function minutesTraded(minute: number): number {
  if (minute <= NOON) return minute - OPENING;
  return Math.max(NOON, Math.min(minute, CLOSING) - LUNCH) - OPENING;
}

function minuteAt(index: number): number {
  const minute = OPENING + index;
  return minute <= NOON ? minute : minute + LUNCH;
}
