import { simulatedHost } from "../../../dev/host/simulatedHost";
import { addresses, addressesOf } from "../../../src/core/config/addresses";

/** One server plays all that the app talks to, and the simulated host the phone's own code, where the app finds it. */
Object.assign(addresses, addressesOf(4));

const { expo } = globalThis as unknown as { expo: { modules: Record<string, object> } };
expo.modules.QloHost = {
  getMessage: simulatedHost.getMessage,
  getMessageAsync: simulatedHost.getMessageAsync,
  callPlugin: simulatedHost.callPlugin,
  addListener: (_event: string, listener: Parameters<typeof simulatedHost.receiveMessage>[0]) =>
    simulatedHost.receiveMessage(listener),
};
