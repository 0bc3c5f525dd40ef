import type { RecordType } from "@/core/record";
import { type Caller, readMessage } from "./Caller";

/** Handles the texts that a web page posts on one channel. */
export type JsChannel = (caller: Caller, message: string) => void;

/** The channels of web pages beyond those in pageChannels.ts. */
export const extraJsChannels = new Map<string, JsChannel>();

export function registerChannel(name: string, channel: JsChannel): void {
  extraJsChannels.set(name, channel);
}

/** Makes a channel whose messages are records as JSON. Messages that can't be read are ignored. */
export function withMessage<T>(type: RecordType<T>, channel: (caller: Caller, message: T) => void): JsChannel {
  return (caller, text) => {
    const message = readMessage(type, text);
    if (message) channel(caller, message);
  };
}
