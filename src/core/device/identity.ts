import { isAndroid } from "../host/host";
import { readDeviceToken, transferData } from "../store/preferences";
import { isNotEmptyString } from "../text";
import { device } from "./device";

export function newUuid(): string {
  return device.newUuid();
}

/** Creates the id of this installation at the first start. */
export function ensureAppUuid(): void {
  if (!isNotEmptyString(readAppUuid())) transferData.write("qlo-app-uuid", newUuid());
}

export function readAppUuid(): string {
  return transferData.read("qlo-app-uuid", "");
}

/** Identifies this phone to the back-end: its push token or, until there is one, the installation's id. */
export function deviceIdentity(): string {
  return readDeviceToken() || readAppUuid() || newUuid();
}

/** Stores the phone's id and IP address. May be called only after the user has agreed to the privacy policy. */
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
  /** Reads the version from the system, at the first call only. */
  load(): Promise<AppVersion> {
    loading ??= device.packageInfo().then((info) => {
      loaded = info;
      return info;
    });
    return loading;
  },

  /** The version that `load` has read. */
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
