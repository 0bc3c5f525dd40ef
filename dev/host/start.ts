import type { Methods } from "./Phone";

/** Requests that the app sends when it starts. The answers are sent as events. */
export const startMethods: Methods = {
  goRegisterUmeng() {},
  getUniversalLink() {},
  // A real phone would now send the push message that opened the app. Tests send such an event themselves.
  goUMPushMessageChannel() {},

  goUMDeviceToken: ({ system, emit }) => emit("deviceTokenStr", { value: `simulated-${system}-device` }),
  goDownloadChannel: ({ emit }) => emit("downLoadChannelStr", { value: "simulated" }),
  getWhetherInstallWeChat: ({ emit }) => emit("isInstallWeChat", { value: true }),
  supportHWCoreService: ({ emit }) => emit("supportHWCoreService", { isSupport: "0" }),

  // The Android phone has a fingerprint sensor, the iPhone recognises faces.
  getBiometricsTypeTouchID: ({ system, emit }) =>
    emit("goBiometricsTouchID", { value: system === "android" ? "1" : "2" }),
  getBiometricsTypeFaceID: ({ emit }) => emit("goBiometricsFaceID", { value: "1" }),

  /** Sends the link that opened the app. In a browser, the address contains the link: `?a=web&p=…`. */
  goURLSchemes({ emit }) {
    const address = new URLSearchParams(globalThis.location?.search);
    if (address.has("a")) emit("URLSchemes", { a: address.get("a"), p: address.get("p") });
  },
};
