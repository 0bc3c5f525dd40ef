import { simulatedHost } from "../../../dev/host/simulatedHost";
import type { NativeHost } from "./NativeHost";

/** A browser serves development and tests only, so its host is always the simulated one. */
export function findHost(): NativeHost {
  return simulatedHost;
}
