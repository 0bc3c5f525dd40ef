const HOUR = 3_600_000;

/** China's time, by which funds go wherever the user is. It is ahead by this all year round. */
const AHEAD = 8 * HOUR;

export function pause(milliseconds: number): Promise<undefined> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** How far the back-end's clock is ahead of the phone's, which may be wrong. */
let lead = 0;

/** The time at the back-end, in milliseconds since the epoch. Until it has answered, the phone's clock counts. */
export function presentTime(): number {
  return Date.now() + lead;
}

/** The second that the last answer has named. */
let lastSecond = 0;

/**
 * An answer names the second in which it was given: after its request was sent and before it came. The clock changes
 * only as far as that proves it wrong. One from a cache may say by its `age`, in seconds, how long ago that was. If it
 * doesn't, it is known by naming no later second than the answer before, and sets no clock back.
 */
export function learnTime({ date = "", age = 0 }: { date?: string; age?: string | number }, sentAt: number): void {
  const second = Date.parse(date) + Number(age) * 1000;
  if (Number.isNaN(second)) return;
  lead = Math.max(lead, second - Date.now());
  if (second > lastSecond) lead = Math.min(lead, second + 1000 - sentAt);
  lastSecond = second;
}

/** A moment in China. Days and months count from 1, and may run over. */
export function momentInChina(year: number, month: number, day: number, hour = 0, minute = 0): Date {
  return new Date(Date.UTC(year, month - 1, day, hour, minute) - AHEAD);
}

/** The day in China by its numbers, as `momentInChina` takes them. */
export function dayOf(moment: Date): [year: number, month: number, day: number] {
  return isoDay(moment).split("-").map(Number) as [number, number, number];
}

/** The day in China as "2026-01-05". */
export function isoDay(moment: Date): string {
  return timeStamp(moment).slice(0, "2026-01-05".length);
}

/** The time in China as "2026-01-05 08:03:09". */
export function timeStamp(moment: Date): string {
  return new Date(moment.getTime() + AHEAD).toISOString().slice(0, "2026-01-05 08:03:09".length).replace("T", " ");
}

const DATE_TIME =
  /^(\d{4})-?(\d{2})-?(\d{2})(?:[T ](\d{2}):(\d{2})(?::(\d{2})(?:\.(\d{1,3})\d*)?)?)?\s*(Z|[+-]\d{2}:?\d{2})?$/;

type DateFields = [number, number, number, number, number, number, number];

/**
 * Reads "2024-05-01 00:00:00" and its shorter and ISO forms. A time without a zone is China's; a text of
 * another form, or one that names no real day or time, gives nothing.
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

/** Counts the days in China. One that begins at 15:00 has `begin` 15. */
export function dayInChina(time: number, begin = 0): number {
  return Math.floor((time + AHEAD - begin * HOUR) / (24 * HOUR));
}
