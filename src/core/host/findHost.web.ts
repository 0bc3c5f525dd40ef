import { simulatedHost } from "../../../dev/host/simulatedHost";
import type { NativeHost } from "./NativeHost";

/** A browser is for development and tests only, so its phone is always simulated. */
export function findHost(): NativeHost {
  return simulatedHost;
}
