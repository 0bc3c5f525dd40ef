import { presentTime, timeStamp } from "@/core/time";

let latest = 0;

/**
 * Names one submission, so that the back-end recognises a repetition: the time with its milliseconds,
 * "2026-01-05 08:03:09.120". No two are the same.
 */
export function newSerialNumber(): string {
  latest = Math.max(presentTime(), latest + 1);
  return `${timeStamp(new Date(latest))}.${threeDigits(latest % 1000)}`;
}

/** Names one of the orders that are submitted together, by its microseconds: "2026-01-05 08:03:09.120001". */
export function serialNumberOfPart(serialNumber: string, index: number): string {
  return index === 0 ? serialNumber : serialNumber + threeDigits(index);
}

function threeDigits(value: number): string {
  return String(value).padStart(3, "0");
}
