/** In milliseconds. How far the simulated time is ahead of this machine's clock. */
let lead = 0;

/** Returns the simulated time in milliseconds since the epoch. */
export function currentTime(): number {
  return Date.now() + lead;
}

/** Sets the simulated time and returns it in milliseconds since the epoch. `null` stands for this machine's time. */
export function setClock(time: unknown): number {
  const set = time === null ? Date.now() : Date.parse(String(time));
  if (Number.isNaN(set)) throw new Error(`No time: ${time}`);
  lead = set - Date.now();
  return set;
}

export function clockLead(): number {
  return lead;
}
