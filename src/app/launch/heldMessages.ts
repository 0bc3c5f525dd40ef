import type { NativeReply } from "@/core/host/NativeHost";
import { dispatchNativeMessage } from "@/core/host/nativeEvents";

const held: NativeReply[] = [];

/** What the host sends to the launch page waits: a pressed push message opens nothing before the consent. */
export function holdMessage(message: NativeReply): boolean {
  held.push(message);
  return true;
}

/** Called once the tabs are there. */
export function releaseHeldMessages(): void {
  for (const message of held.splice(0)) dispatchNativeMessage(message);
}
