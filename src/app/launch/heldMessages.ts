import type { NativeReply } from "@/core/host/NativeHost";
import { addNativeEventReceiver, dispatchNativeMessage } from "@/core/host/nativeEvents";

const held: NativeReply[] = [];
let stopHolding = () => {};

/** From now on all that the host sends waits for the tabs: until then a pressed push message opens nothing. */
export function holdMessages(): void {
  stopHolding();
  const hold = (message: NativeReply) => held.push(message) > 0;
  stopHolding = addNativeEventReceiver({ onNativeMessage: hold, height: () => Number.POSITIVE_INFINITY });
}

/** Called once the tabs are there. */
export function releaseHeldMessages(): void {
  stopHolding();
  for (const message of held.splice(0)) dispatchNativeMessage(message);
}
