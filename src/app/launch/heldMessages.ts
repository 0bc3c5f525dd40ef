import type { NativeReply } from "@/core/host/NativeHost";
import { addNativeEventReceiver, dispatchNativeMessage } from "@/core/host/nativeEvents";

const held: NativeReply[] = [];
let stopHolding = () => {};

/** Holds back the messages of the phone's native code until the tabs are open, because a message may open a page. */
export function holdMessages(): void {
  stopHolding();
  const hold = (message: NativeReply) => held.push(message) > 0;
  stopHolding = addNativeEventReceiver({ onNativeMessage: hold, height: () => Number.POSITIVE_INFINITY });
}

/** Passes on the messages that were held back. Called once the tabs are open. */
export function releaseHeldMessages(): void {
  stopHolding();
  for (const message of held.splice(0)) dispatchNativeMessage(message);
}
