import { host } from "./host";
import type { NativeReply } from "./NativeHost";

/** Returns whether it has handled the event. If it hasn't, the next receiver gets the event. */
export type NativeMessageHandler = (message: NativeReply) => boolean;

interface NativeEventReceiver {
  onNativeMessage: NativeMessageHandler;
  /** The position of the receiver's page in the stack of pages. The topmost page gets an event first. */
  height: () => number;
}

const receivers = new Set<NativeEventReceiver>();
let handleCommonNativeMessage: (message: NativeReply) => void = () => {};

/** Lets `receiver` get events of the phone's native code. The returned function ends this. */
export function addNativeEventReceiver(receiver: NativeEventReceiver): () => void {
  receivers.add(receiver);
  return () => receivers.delete(receiver);
}

/** Passes all events to `handler` that no page has handled. */
export function setCommonNativeMessageHandler(handler: (message: NativeReply) => void): void {
  handleCommonNativeMessage = handler;
}

/**
 * Passes an event to the receivers until one has handled it, from the topmost page down. Of two receivers at the same
 * height, the one added last comes first.
 */
export function dispatchNativeMessage(message: NativeReply): void {
  const fromTheTop = [...receivers].reverse().sort((a, b) => b.height() - a.height());
  for (const receiver of fromTheTop) {
    if (receiver.onNativeMessage(message)) return;
  }
  handleCommonNativeMessage(message);
}

host.receiveMessage(dispatchNativeMessage);
