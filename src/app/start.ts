import { useEffect } from "react";
import { Analytics } from "@/core/Analytics";
import { NativeLogChannel } from "@/core/appLog";
import { AppVersionInfo } from "@/core/device/identity";
import { setCommonNativeMessageHandler } from "@/core/host/nativeEvents";
import { debugPrint } from "@/core/log";
import { onUncaught } from "@/core/onUncaught";
import { reportFailure } from "@/core/reportFailure";
import { pause } from "@/core/time";
import { loadFonts } from "@/ui_kit/theme/fonts";
import { provideWebFeatures } from "@/web/features";
import { handleCommonNativeMessage } from "@/web/push/nativeMessages";
import { offerNewLogins } from "./loginExpired";
import { openStores } from "./stores";
import { featuresForWebPages } from "./webFeatures";

/** In milliseconds. The first page doesn't wait longer than this for the stores. */
const STORES_TIME_OUT = 2_000;

/** Starts the app's services. Completes when the stores are open, can't be opened or take too long. */
export function start(): Promise<void> {
  const startedAt = Date.now();
  debugPrint(`APPStartUpTime---------${startedAt}`);
  onUncaught((error) => reportFailure("uncaught", error));
  const whenOpened = Promise.race([openStores(), pause(STORES_TIME_OUT)]);
  loadFonts();
  offerNewLogins();
  setCommonNativeMessageHandler(handleCommonNativeMessage);
  provideWebFeatures(featuresForWebPages);
  AppVersionInfo.load().then(() => Analytics.onEvent("APPStartUpTime", { startupTime: Date.now() - startedAt }));
  return whenOpened;
}

/** Sets up the phone's log file, and turns off automatic reports of page views until the root view is removed. */
export function useAppLifetime(): void {
  useEffect(() => {
    Analytics.setPageCollectionManual();
    NativeLogChannel.init()
      .catch(() => false)
      .then((ready) => debugPrint(`日志回捞初始化----${ready ? "Init log succeed" : "Failed to init log"}`));
    return () => {
      debugPrint("QLOApp dispose!");
      Analytics.setPageCollectionAuto();
    };
  }, []);
}
