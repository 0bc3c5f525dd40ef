import type { NativeCode } from "./NativeCode";

export const expoNetwork: NativeCode = () => ({
  ExpoNetwork: {
    getIpAddressAsync: async () => "192.168.1.2",
    getNetworkStateAsync: async () => ({ type: "WIFI", isConnected: true, isInternetReachable: true }),
  },
});
