import { simulatedHost } from "../../../dev/host/simulatedHost";
import { addresses, addressesOf } from "../../../src/core/config/addresses";

/** The app talks to the simulated servers, and finds the simulated host where a phone has its native code. */
Object.assign(addresses, addressesOf(4));

const { expo } = globalThis as unknown as { expo: { modules: Record<string, object> } };
expo.modules.QloHost = {
  getMessage: simulatedHost.getMessage,
  getMessageAsync: simulatedHost.getMessageAsync,
  callPlugin: simulatedHost.callPlugin,
  addListener: (_event: string, listener: Parameters<typeof simulatedHost.receiveMessage>[0]) =>
    simulatedHost.receiveMessage(listener),
};
