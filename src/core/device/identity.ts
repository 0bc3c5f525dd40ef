import { isAndroid } from "../host/host";
import { readDeviceToken, transferData } from "../store/preferences";
import { isNotEmptyString } from "../text";
import { device } from "./device";

export function newUuid(): string {
  return device.newUuid();
}

/** Kept for the life of the installation, once written. */
export function ensureAppUuid(): void {
  if (!isNotEmptyString(readAppUuid())) transferData.write("qlo-app-uuid", newUuid());
}

export function readAppUuid(): string {
  return transferData.read("qlo-app-uuid", "");
}

/** How the back-end recognises this device: by its push token or, until there is one, by the installation. */
export function deviceIdentity(): string {
  return readDeviceToken() || readAppUuid() || newUuid();
}

/** Only after the user has agreed to the privacy terms. */
export async function collectDeviceIdentity(): Promise<void> {
  const deviceId = await device.deviceId();
  if (deviceId) transferData.write("qlo-app-deviceId", deviceId);
  for (const address of await device.ipv4Addresses()) transferData.write("qlo-app-IP", address);
  transferData.write("qlo-app-UUID", newUuid());
}

interface AppVersion {
  version: string;
  buildNumber: string;
}

let loading: Promise<AppVersion> | undefined;
let loaded: AppVersion = { version: "", buildNumber: "0" };

export const AppVersionInfo = {
  /** Asks the system once. */
  load(): Promise<AppVersion> {
    loading ??= device.packageInfo().then((info) => {
      loaded = info;
      return info;
    });
    return loading;
  },

  /** What has been loaded at start-up. */
  get current(): AppVersion {
    return loaded;
  },
};

const networkLabels = { mobile: "4G/5G", wifi: "WIFI", other: "未联接" };

export async function networkTypeLabel(): Promise<string> {
  return networkLabels[await device.network()];
}

export function deviceModelLabel(): string {
  return isAndroid ? device.model().android : device.model().ios;
}
