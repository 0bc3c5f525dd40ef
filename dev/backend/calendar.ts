import { currentTime } from "./clock";

/** A date in China's time zone, such as "2026-12-30". */
export type Day = string;

/** A date and time in China's time zone, such as "2026-12-31 10:05:00". */
export type Time = string;

const DAY_MS = 86_400_000;
const CHINA_OFFSET_MS = 8 * 3_600_000;

/** The dates of Spring Festival, Dragon Boat Festival and Mid-Autumn Festival, which follow the lunar calendar. */
const lunarHolidays: Record<number, [spring: string, dragonBoat: string, midAutumn: string]> = {
  2016: ["02-08", "06-09", "09-15"],
  2017: ["01-28", "05-30", "10-04"],
  2018: ["02-16", "06-18", "09-24"],
  2019: ["02-05", "06-07", "09-13"],
  2020: ["01-25", "06-25", "10-01"],
  2021: ["02-12", "06-14", "09-21"],
  2022: ["02-01", "06-03", "09-10"],
  2023: ["01-22", "06-22", "09-29"],
  2024: ["02-10", "06-10", "09-17"],
  2025: ["01-29", "05-31", "10-06"],
  2026: ["02-17", "06-19", "09-25"],
  2027: ["02-07", "06-09", "09-15"],
  2028: ["01-26", "05-28", "10-03"],
  2029: ["02-13", "06-16", "09-22"],
  2030: ["02-03", "06-05", "09-12"],
  2031: ["01-23", "06-24", "10-01"],
  2032: ["02-11", "06-12", "09-19"],
};

const FIRST_YEAR = 2016;
const tradingDays: Day[] = [];
const positions = new Map<Day, number>();
let nextYear = FIRST_YEAR;

const dayTexts = new Map<number, Day>();

function toDay(utcMillis: number): Day {
  const number = Math.floor(utcMillis / DAY_MS);
  let text = dayTexts.get(number);
  if (!text) {
    text = new Date(utcMillis).toISOString().slice(0, 10);
    dayTexts.set(number, text);
  }
  return text;
}

export function today(): Day {
  return toDay(currentTime() + CHINA_OFFSET_MS);
}

export function now(): Time {
  return timeAt(currentTime());
}

export function timeAt(millis: number): Time {
  return new Date(millis + CHINA_OFFSET_MS).toISOString().slice(0, 19).replace("T", " ");
}

export function dayOf(time: Time): Day {
  return time.slice(0, 10);
}

/** Compares two times for `sort`, so that the earlier comes first. */
export function byTime(one: { at: Time }, two: { at: Time }): number {
  return Number(one.at > two.at) - Number(one.at < two.at);
}

/** Formats a day as "12-31". */
export function shortDay(day: Day): string {
  return day.slice(5);
}

/** Returns the minutes since midnight in China. */
export function minuteOfDay(): number {
  return Math.floor(((currentTime() + CHINA_OFFSET_MS) % DAY_MS) / 60_000);
}

/** Returns a moment in milliseconds since the epoch. `minute` counts from the day's midnight. */
export function momentOf(day: Day, minute = 0): number {
  return Date.parse(day) - CHINA_OFFSET_MS + minute * 60_000;
}

export function addDays(day: Day, days: number): Day {
  return toDay(Date.parse(day) + days * DAY_MS);
}

export function daysBetween(from: Day, to: Day): number {
  return Math.round((Date.parse(to) - Date.parse(from)) / DAY_MS);
}

/** Returns the same day of the month `months` later, or the last day if that month is shorter. */
export function addMonths(day: Day, months: number): Day {
  const [year = 0, month = 0, dayOfMonth = 0] = day.split("-").map(Number);
  const lastOfMonth = new Date(Date.UTC(year, month + months, 0)).getUTCDate();
  return toDay(Date.UTC(year, month - 1 + months, Math.min(dayOfMonth, lastOfMonth)));
}

export function isTradingDay(day: Day): boolean {
  build(day);
  return positions.has(day);
}

/** Returns `day` if it is a trading day, otherwise the last trading day before `day`. */
export function lastTradingDay(day: Day): Day {
  return tradingDayAt(tradingIndex(day));
}

/** Returns `day` if it is a trading day, otherwise the next trading day. */
export function tradingDayFrom(day: Day): Day {
  return isTradingDay(day) ? day : nextTradingDay(day);
}

export function nextTradingDay(day: Day): Day {
  build(addDays(day, 31));
  return tradingDayAt(tradingIndex(day) + 1);
}

/** Returns the day `count` trading days after `day`, or before it if `count` is negative. */
export function addTradingDays(day: Day, count: number): Day {
  build(addDays(day, Math.max(0, count) * 2 + 31));
  return tradingDayAt(tradingIndex(day) + count);
}

/** Returns the latest day whose net values are published. */
export function lastPublishedDay(): Day {
  return lastTradingDay(addDays(today(), -1));
}

/** Returns the index of `day`, or of the last trading day before it, among all trading days. */
export function tradingIndex(day: Day): number {
  build(day);
  for (let candidate = day, tries = 0; tries < 31; tries++, candidate = addDays(candidate, -1)) {
    const index = positions.get(candidate);
    if (index !== undefined) return index;
  }
  return 0;
}

export function tradingDayAt(index: number): Day {
  return tradingDays[Math.max(0, index)] ?? (tradingDays.at(-1) as Day);
}

function build(upTo: Day): void {
  for (const lastYear = Number(upTo.slice(0, 4)); nextYear <= lastYear; nextYear++) addYear(nextYear);
}

function addYear(year: number): void {
  const holidays = holidaysOf(year);
  const end = Date.UTC(year + 1, 0, 1);
  for (let time = Date.UTC(year, 0, 1); time < end; time += DAY_MS) {
    const weekday = new Date(time).getUTCDay();
    const day = toDay(time);
    if (weekday === 0 || weekday === 6 || holidays.has(day)) continue;
    positions.set(day, tradingDays.length);
    tradingDays.push(day);
  }
}

function holidaysOf(year: number): Set<Day> {
  const holidays = new Set<Day>();
  const close = (first: Day, days: number) => {
    for (let offset = 0; offset < days; offset++) holidays.add(addDays(first, offset));
  };
  close(`${year}-01-01`, 1);
  close(`${year}-04-0${year % 4 < 2 ? 4 : 5}`, 1);
  close(`${year}-05-01`, 5);
  close(`${year}-10-01`, 7);
  const [spring, dragonBoat, midAutumn] = lunarHolidays[year] ?? [];
  if (spring) close(addDays(`${year}-${spring}`, -1), 8);
  if (dragonBoat) close(`${year}-${dragonBoat}`, 1);
  if (midAutumn) close(`${year}-${midAutumn}`, 1);
  return holidays;
}
