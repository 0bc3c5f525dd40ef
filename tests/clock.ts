import { setProcessClock } from "../dev/host/clock";

/** Every test begins at this time, a Wednesday on which the exchanges are open. */
export const tradingMorning = "2026-03-18T10:30:00+08:00";

/** Sets the time of the app and the simulated servers. Only for unit tests, where both run in one process. */
export function setClocks(time: string): void {
  setProcessClock(Date.parse(time));
}
