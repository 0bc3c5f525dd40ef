import { currentTime, timeStamp } from "@/core/time";

let latest = 0;

/**
 * Returns a serial number, by which the back-end recognises an order that is sent twice: the time with its
 * milliseconds, "2026-01-05 08:03:09.120". No two are the same.
 */
export function newSerialNumber(): string {
  latest = Math.max(currentTime(), latest + 1);
  return `${timeStamp(new Date(latest))}.${threeDigits(latest % 1000)}`;
}

/**
 * Returns the serial number of one order in a batch. The order's index fills the microseconds: "2026-01-05
 * 08:03:09.120001".
 */
export function serialNumberOfPart(serialNumber: string, index: number): string {
  return index === 0 ? serialNumber : serialNumber + threeDigits(index);
}

function threeDigits(value: number): string {
  return String(value).padStart(3, "0");
}
