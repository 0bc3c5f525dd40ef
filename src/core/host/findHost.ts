import { requireOptionalNativeModule } from "expo";
import { Platform } from "react-native";
import type {
  HostPlugin,
  NativeHost,
  NativeHttpRequest,
  NativeReply,
  NativeRequest,
  ReplyEnvelope,
} from "./NativeHost";

/** The module that the phone's native code registers with Expo. */
interface HostModule {
  getMessage(request: NativeRequest): Promise<ReplyEnvelope | undefined>;
  getMessageAsync(request: NativeHttpRequest): Promise<ReplyEnvelope | undefined>;
  callPlugin(plugin: HostPlugin, method: string, argument: unknown): Promise<unknown>;
  addListener(event: "receiveMessage", listener: (reply: NativeReply) => void): unknown;
}

function onPhone(module: HostModule): NativeHost {
  return {
    system: Platform.OS === "ios" ? "ios" : "android",
    getMessage: (request) => module.getMessage(request),
    getMessageAsync: (request) => module.getMessageAsync(request),
    receiveMessage: (listener) => void module.addListener("receiveMessage", listener),
    callPlugin: (plugin, method, argument) => module.callPlugin(plugin, method, argument ?? null),
  };
}

/** For a build without native code and without a simulated phone: requests get no reply. */
const silent: NativeHost = {
  system: Platform.OS === "ios" ? "ios" : "android",
  getMessage: async () => undefined,
  getMessageAsync: async () => undefined,
  receiveMessage: () => {},
  callPlugin: async () => undefined,
};

/** Returns the phone's native code, or a simulated phone where there is none. */
export function findHost(): NativeHost {
  const module = requireOptionalNativeModule<HostModule>("QloHost");
  if (module) return onPhone(module);
  // The bundler can evaluate this condition, so the simulated phone's code stays out of a release.
  if (__DEV__ || process.env.EXPO_PUBLIC_SIMULATED_WORLD === "1") {
    return require("../../../dev/host/simulatedHost").simulatedHost;
  }
  return silent;
}
