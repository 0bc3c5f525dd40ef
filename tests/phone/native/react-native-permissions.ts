import type { NativeCode } from "./NativeCode";

/** The user allows everything. */
const granted = async () => "granted";
const notifications = async () => ({ status: "granted", settings: {} });

export const reactNativePermissions: NativeCode = ({ note }) => ({
  RNPermissions: {
    getConstants: () => ({ available: [] }),
    check: granted,
    request: granted,
    checkNotifications: notifications,
    requestNotifications: notifications,
    shouldShowRequestRationale: async () => false,
    openSettings: async () => note("settings"),
  },
});
