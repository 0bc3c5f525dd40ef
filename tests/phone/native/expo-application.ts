import type { NativeCode } from "./NativeCode";

export const expoApplication: NativeCode = () => ({
  ExpoApplication: {
    applicationName: "橙舟",
    applicationId: "com.lanshifund.chengzhou",
    nativeApplicationVersion: "2.3.0",
    nativeBuildVersion: "230",
    getAndroidId: () => "simulated-android",
    getIosIdForVendorAsync: async () => "simulated-iphone",
  },
});
