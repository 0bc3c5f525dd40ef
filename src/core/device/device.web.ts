import packageJson from "../../../package.json";
import type { DeviceInfo } from "./device";

/** A browser plays a phone of its own, the same one at each start. */
export const device: DeviceInfo = {
  packageInfo: async () => ({ version: packageJson.version, buildNumber: "230" }),
  deviceId: async () => "simulated-device",
  ipv4Addresses: async () => ["127.0.0.1"],
  network: async () => (navigator.onLine ? "wifi" : "other"),
  model: () => ({ android: "Simulated_Phone", ios: "iOS_Simulated" }),
  systemVersion: () => "17.4",
  newUuid: () => crypto.randomUUID(),
};
