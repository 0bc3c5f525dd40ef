import type { NativeReply } from "@/core/host/NativeHost";
import { addNativeEventReceiver, dispatchNativeMessage } from "@/core/host/nativeEvents";

const held: NativeReply[] = [];
let stopHolding = () => {};

/** Holds back all messages of the native code until the tabs are open, because they may open further pages. */
export function holdMessages(): void {
  stopHolding();
  const hold = (message: NativeReply) => held.push(message) > 0;
  stopHolding = addNativeEventReceiver({ onNativeMessage: hold, height: () => Number.POSITIVE_INFINITY });
}

/** Called once the tabs are open. */
export function releaseHeldMessages(): void {
  stopHolding();
  for (const message of held.splice(0)) dispatchNativeMessage(message);
}
