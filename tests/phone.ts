import type { simulatedHost } from "../dev/host/simulatedHost";

/** The simulated phone of the modules that were loaded last. */
export function phone(): typeof simulatedHost {
  return (globalThis as unknown as { simulatedHost: typeof simulatedHost }).simulatedHost;
}
