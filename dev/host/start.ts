import type { Methods } from "./Phone";

/** What the app asks once it has started: each answer comes as an event. */
export const startMethods: Methods = {
  goRegisterUmeng() {},
  getUniversalLink() {},
  // A push message that opened the app would follow here; tests emit theirs.
  goUMPushMessageChannel() {},

  goUMDeviceToken: ({ system, emit }) => emit("deviceTokenStr", { value: `simulated-${system}-device` }),
  goDownloadChannel: ({ emit }) => emit("downLoadChannelStr", { value: "simulated" }),
  getWhetherInstallWeChat: ({ emit }) => emit("isInstallWeChat", { value: true }),
  supportHWCoreService: ({ emit }) => emit("supportHWCoreService", { isSupport: "0" }),

  // Android phones have a fingerprint sensor, iPhones know the face.
  getBiometricsTypeTouchID: ({ system, emit }) =>
    emit("goBiometricsTouchID", { value: system === "android" ? "1" : "2" }),
  getBiometricsTypeFaceID: ({ emit }) => emit("goBiometricsFaceID", { value: "1" }),

  /** A link that opened the app: in a browser `?a=web&p=…` in its own address. */
  goURLSchemes({ emit }) {
    const address = new URLSearchParams(globalThis.location?.search);
    if (address.has("a")) emit("URLSchemes", { a: address.get("a"), p: address.get("p") });
  },
};
