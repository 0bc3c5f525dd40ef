import { setProcessClock } from "../dev/host/clock";

/** A Wednesday on which the exchanges are open. Every test begins here, whenever it is run. */
export const tradingMorning = "2026-03-18T10:30:00+08:00";

/** For unit tests, where the app and its world are one process: both have this time, and go on from there. */
export function setClocks(time: string): void {
  setProcessClock(Date.parse(time));
}
