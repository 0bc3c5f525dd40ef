import packageJson from "../../../package.json";
import type { DeviceInfo } from "./device";

/** In a browser the app runs on a simulated phone, which is always the same. */
export const device: DeviceInfo = {
  packageInfo: async () => ({ version: packageJson.version, buildNumber: "230" }),
  deviceId: async () => "simulated-device",
  ipv4Addresses: async () => ["127.0.0.1"],
  network: async () => (navigator.onLine ? "wifi" : "other"),
  model: () => ({ android: "Simulated_Phone", ios: "iOS_Simulated" }),
  systemVersion: () => "17.4",
  newUuid: () => crypto.randomUUID(),
};
