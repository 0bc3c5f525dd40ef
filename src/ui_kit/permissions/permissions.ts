import { Platform } from "react-native";
import {
  check,
  checkNotifications,
  openSettings,
  PERMISSIONS,
  type Permission,
  request,
  requestNotifications,
  type PermissionStatus as SystemStatus,
} from "react-native-permissions";
import { androidPictures } from "./androidPictures";

/** `photos` allows the app to read the user's pictures, `savePhotos` to save one. */
export type AppPermission = "camera" | "photos" | "savePhotos" | "notifications";

export type PermissionStatus = "granted" | "limited" | "denied" | "permanentlyDenied" | "restricted";

/** The app's permissions on this phone. */
export interface Permissions {
  status(permission: AppPermission): Promise<PermissionStatus>;
  /** Lets the system ask the user, unless the permission is already granted or was refused for good. */
  request(permission: AppPermission): Promise<PermissionStatus>;
  /** Opens the app's page in the system's settings. */
  openSettings(): void;
}

const { IOS, ANDROID } = PERMISSIONS;
const { toSee, toAdd } = androidPictures(Number(Platform.Version));

const systemNames: Record<Exclude<AppPermission, "notifications">, Permission | undefined> = Platform.OS === "ios"
  ? { camera: IOS.CAMERA, photos: IOS.PHOTO_LIBRARY, savePhotos: IOS.PHOTO_LIBRARY_ADD_ONLY }
  : { camera: ANDROID.CAMERA, photos: ANDROID[toSee], savePhotos: toAdd && ANDROID[toAdd] };

const statuses: Record<SystemStatus, PermissionStatus> = {
  granted: "granted",
  limited: "limited",
  denied: "denied",
  blocked: "permanentlyDenied",
  unavailable: "restricted",
};

export const permissions: Permissions = {
  async status(permission) {
    if (permission === "notifications") return statuses[(await checkNotifications()).status];
    const name = systemNames[permission];
    return name ? statuses[await check(name)] : "granted";
  },
  async request(permission) {
    if (permission === "notifications")
      return statuses[(await requestNotifications(["alert", "badge", "sound"])).status];
    const name = systemNames[permission];
    return name ? statuses[await request(name)] : "granted";
  },
  openSettings: () => void openSettings("application"),
};
