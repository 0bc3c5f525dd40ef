const HOUR = 3_600_000;

export function pause(milliseconds: number): Promise<undefined> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

function twoDigits(value: number): string {
  return String(value).padStart(2, "0");
}

/** The local day as "2026-01-05". */
export function isoDay(date: Date): string {
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** The local time as "2026-01-05 08:03:09". */
export function timeStamp(date: Date): string {
  const time = [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(":");
  return `${isoDay(date)} ${time}`;
}

const DATE_TIME =
  /^(\d{4})-?(\d{2})-?(\d{2})(?:[T ](\d{2}):(\d{2})(?::(\d{2})(?:\.(\d{1,3})\d*)?)?)?\s*(Z|[+-]\d{2}:?\d{2})?$/;

type DateFields = [number, number, number, number, number, number, number];

/**
 * Reads "2024-05-01 00:00:00" and its shorter and ISO forms. A time without a zone is local; a text of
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
  return zone ? new Date(utc.getTime() - zoneOffset(zone)) : new Date(...fields);
}

function zoneOffset(zone: string): number {
  if (zone === "Z") return 0;
  const minutes = Number(zone.slice(1, 3)) * 60 + Number(zone.slice(-2));
  return (zone.startsWith("-") ? -minutes : minutes) * 60_000;
}

/** Counts the days in China, by which funds go wherever the user is. One that begins at 15:00 has `begin` 15. */
export function dayInChina(time: number, begin = 0): number {
  return Math.floor((time / HOUR + 8 - begin) / 24);
}
