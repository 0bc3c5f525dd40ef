import type { RecordType } from "@/core/record";
import { type Caller, readMessage } from "./Caller";

/** Takes the texts that a page posts on one channel. */
export type JsChannel = (caller: Caller, message: string) => void;

/** The channels that every web page has beside its fixed ones. */
export const extraJsChannels = new Map<string, JsChannel>();

export function registerChannel(name: string, channel: JsChannel): void {
  extraJsChannels.set(name, channel);
}

/** A channel whose messages are JSON texts. What can't be read is dropped. */
export function withMessage<T>(type: RecordType<T>, channel: (caller: Caller, message: T) => void): JsChannel {
  return (caller, text) => {
    const message = readMessage(type, text);
    if (message) channel(caller, message);
  };
}
