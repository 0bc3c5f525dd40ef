/** How far the world's time is ahead of this machine's, in milliseconds. */
let lead = 0;

/** The present moment in the simulated world, in milliseconds since the epoch. */
export function currentTime(): number {
  return Date.now() + lead;
}

/** It is this time now, and the clock runs on from there; null puts it back to the machine's. Gives the moment set. */
export function setClock(time: unknown): number {
  const set = time === null ? Date.now() : Date.parse(String(time));
  if (Number.isNaN(set)) throw new Error(`No time: ${time}`);
  lead = set - Date.now();
  return set;
}

export function clockLead(): number {
  return lead;
}
