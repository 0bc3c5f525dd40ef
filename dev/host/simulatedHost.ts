import type { NativeHost } from "../../src/core/host/NativeHost";
export const simulatedHost: NativeHost = {
  system: "android",
  getMessage: async () => undefined,
  getMessageAsync: async () => undefined,
  receiveMessage() {},
  callPlugin: async () => undefined,
};
