import { host } from "./host";
import type { NativeReply } from "./NativeHost";

/** Takes an event by answering true; what it doesn't take goes on to the next receiver. */
export type NativeMessageHandler = (message: NativeReply) => boolean;

interface NativeEventReceiver {
  onNativeMessage: NativeMessageHandler;
  /** How far up the receiver's page lies; the highest hears an event first. */
  height: () => number;
}

const receivers = new Set<NativeEventReceiver>();
let handleCommonNativeMessage: (message: NativeReply) => void = () => {};

/** Returns the function that takes the receiver off again. */
export function addNativeEventReceiver(receiver: NativeEventReceiver): () => void {
  receivers.add(receiver);
  return () => receivers.delete(receiver);
}

/** What no page takes goes to `handler`, also while no page receives at all. */
export function setCommonNativeMessageHandler(handler: (message: NativeReply) => void): void {
  handleCommonNativeMessage = handler;
}

/** The latest of two receivers at the same height comes first. */
export function dispatchNativeMessage(message: NativeReply): void {
  const fromTheTop = [...receivers].reverse().sort((a, b) => b.height() - a.height());
  for (const receiver of fromTheTop) {
    if (receiver.onNativeMessage(message)) return;
  }
  handleCommonNativeMessage(message);
}

host.receiveMessage(dispatchNativeMessage);
