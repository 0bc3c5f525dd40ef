import * as Application from "expo-application";
import * as Crypto from "expo-crypto";
import * as Device from "expo-device";
import * as Network from "expo-network";
import { Platform } from "react-native";

type NetworkKind = "mobile" | "wifi" | "other";

/** Facts about the phone that the app runs on. */
export interface DeviceInfo {
  packageInfo(): Promise<{ version: string; buildNumber: string }>;
  /** The Android ID, or on iOS the identifier for vendor. */
  deviceId(): Promise<string | null>;
  ipv4Addresses(): Promise<string[]>;
  network(): Promise<NetworkKind>;
  /** On Android brand and model, on iOS the names of the system and the phone. */
  model(): { android: string; ios: string };
  /** The version of Android or iOS, such as "17.4". */
  systemVersion(): string;
  newUuid(): string;
}

export const device: DeviceInfo = {
  async packageInfo() {
    return {
      version: Application.nativeApplicationVersion ?? "",
      buildNumber: Application.nativeBuildVersion ?? "0",
    };
  },
  async deviceId() {
    return Platform.OS === "android" ? Application.getAndroidId() : Application.getIosIdForVendorAsync();
  },
  async ipv4Addresses() {
    const address = await Network.getIpAddressAsync();
    return address === "0.0.0.0" ? [] : [address];
  },
  async network() {
    const { type } = await Network.getNetworkStateAsync();
    if (type === Network.NetworkStateType.CELLULAR) return "mobile";
    return type === Network.NetworkStateType.WIFI ? "wifi" : "other";
  },
  model() {
    return { android: `${Device.brand}_${Device.modelName}`, ios: `${Device.osName}_${Device.deviceName}` };
  },
  systemVersion: () => Device.osVersion ?? "",
  newUuid: () => Crypto.randomUUID(),
};
