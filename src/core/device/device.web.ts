import { bytesToHex, randomBytes } from "@noble/hashes/utils.js";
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
  // Browsers have `crypto.randomUUID` only on https and on localhost. It would be missing on a phone that opens the app
  // by the address of the developer's machine.
  newUuid: () => bytesToHex(randomBytes(16)).replace(/(.{8})(.{4}).(.{3}).(.{3})(.{12})/, "$1-$2-4$3-8$4-$5"),
};
