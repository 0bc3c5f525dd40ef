import { simulatedHost } from "../../../dev/host/simulatedHost";
import { addresses, addressesOf } from "../../../src/core/config/addresses";

/** Connects the app to the simulated servers, and to `simulatedHost` in place of the phone's native code. */
Object.assign(addresses, addressesOf(4));

const { expo } = globalThis as unknown as { expo: { modules: Record<string, object> } };
expo.modules.QloHost = {
  getMessage: simulatedHost.getMessage,
  getMessageAsync: simulatedHost.getMessageAsync,
  callPlugin: simulatedHost.callPlugin,
  addListener: (_event: string, listener: Parameters<typeof simulatedHost.receiveMessage>[0]) =>
    simulatedHost.receiveMessage(listener),
};
