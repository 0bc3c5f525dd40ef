import { timeStamp } from "@/core/time";

let latest = 0;

/**
 * Names one submission, so that the back-end recognises a repetition: the local time down to the microsecond,
 * "2026-01-05 08:03:09.120" or "2026-01-05 08:03:09.120001". No two are the same.
 */
export function newSerialNumber(): string {
  latest = Math.max(Date.now() * 1000, latest + 1);
  const millis = Math.floor(latest / 1000);
  const fraction = String(latest % 1_000_000).padStart(6, "0");
  return `${timeStamp(new Date(millis))}.${fraction.replace(/000$/, "")}`;
}
