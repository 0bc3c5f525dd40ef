const HOUR = 3_600_000;

/**
 * In milliseconds. How far China's time is ahead of UTC, all year round. All dates of funds and orders are in China's
 * time.
 */
const AHEAD = 8 * HOUR;

export function pause(milliseconds: number): Promise<undefined> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** In milliseconds. How far the back-end's clock is ahead of the phone's, which may be wrong. */
let lead = 0;

/** Returns the back-end's time in milliseconds since the epoch, or the phone's time until the first reply. */
export function currentTime(): number {
  return Date.now() + lead;
}

/** The back-end's time according to the latest reply, in milliseconds since the epoch. */
let lastSecond = 0;

/**
 * Corrects `lead` by the `date` header of a reply. This header has whole seconds, and the reply was made at an unknown
 * moment between `sentAt` and now. So `lead` only changes if it contradicts the header.
 * A reply from a cache has an old date, to which its `age` in seconds is added. If the `age` is missing, the date is
 * too old. So a date that isn't later than the previous reply's doesn't set the clock back.
 */
export function learnTime({ date = "", age = 0 }: { date?: string; age?: string | number }, sentAt: number): void {
  const second = Date.parse(date) + Number(age) * 1000;
  if (Number.isNaN(second)) return;
  lead = Math.max(lead, second - Date.now());
  if (second > lastSecond) lead = Math.min(lead, second + 1000 - sentAt);
  lastSecond = second;
}

/**
 * Returns the moment of a date and time in China. Months and days count from 1. Month 13 is January of the next year.
 */
export function momentInChina(year: number, month: number, day: number, hour = 0, minute = 0): Date {
  return new Date(Date.UTC(year, month - 1, day, hour, minute) - AHEAD);
}

/** Returns the date in China as numbers, in the order that `momentInChina` takes. */
export function dayOf(moment: Date): [year: number, month: number, day: number] {
  return isoDay(moment).split("-").map(Number) as [number, number, number];
}

/** Returns the date in China as "2026-01-05". */
export function isoDay(moment: Date): string {
  return timeStamp(moment).slice(0, "2026-01-05".length);
}

/** Returns the date and time in China as "2026-01-05 08:03:09". */
export function timeStamp(moment: Date): string {
  return new Date(moment.getTime() + AHEAD).toISOString().slice(0, "2026-01-05 08:03:09".length).replace("T", " ");
}

const DATE_TIME =
  /^(\d{4})-?(\d{2})-?(\d{2})(?:[T ](\d{2}):(\d{2})(?::(\d{2})(?:\.(\d{1,3})\d*)?)?)?\s*(Z|[+-]\d{2}:?\d{2})?$/;

type DateFields = [number, number, number, number, number, number, number];

/**
 * Reads "2024-05-01 00:00:00" and its shorter and ISO forms. A time without a zone is China's. Returns `undefined` for
 * any other text and for a date or time that doesn't exist.
 */
export function parseDateTime(text: string): Date | undefined {
  const parts = DATE_TIME.exec(text.trim());
  if (!parts) return undefined;
  const [, year, month, day, hour = "0", minute = "0", second = "0", fraction = "0", zone] = parts;
  const millis = fraction.padEnd(3, "0");
  const fields = [year, Number(month) - 1, day, hour, minute, second, millis].map(Number) as DateFields;
  const utc = new Date(Date.UTC(...fields));
  const readBack = [utc.getUTCMonth(), utc.getUTCDate(), utc.getUTCHours(), utc.getUTCMinutes(), utc.getUTCSeconds()];
  if (readBack.some((value, index) => value !== fields[index + 1])) return undefined;
  return new Date(utc.getTime() - (zone ? zoneOffset(zone) : AHEAD));
}

function zoneOffset(zone: string): number {
  if (zone === "Z") return 0;
  const minutes = Number(zone.slice(1, 3)) * 60 + Number(zone.slice(-2));
  return (zone.startsWith("-") ? -minutes : minutes) * 60_000;
}

/** Returns the number of days since the epoch, in China. With `begin` 15 a day lasts from 15:00 to 15:00. */
export function dayInChina(time: number, begin = 0): number {
  return Math.floor((time + AHEAD - begin * HOUR) / (24 * HOUR));
}
