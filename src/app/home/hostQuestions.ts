import { readPlacementConfig } from "@/core/config/PlacementConfigVO";
import { isAndroid, isIos } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import type { Lifetime } from "@/core/Lifetime";

const asked = new Set<string>();

/** Asks for the link or push message that opened the app. A second request would open the same page again. */
function askOnce(question: string): void {
  if (asked.has(question)) return;
  asked.add(question);
  NativeBridgeApi.tell(question);
}

/** Asks the phone's native code about the phone. The answers arrive as events (hostEvents.ts, nativeMessages.ts). */
export function askHost(life: Lifetime): void {
  const { tell } = NativeBridgeApi;
  life.after(1_000, () => tell("goUMDeviceToken", null, "_getUMDeviceToken:"));
  const placement = readPlacementConfig();
  if (placement) {
    tell("getUniversalLink", [placement.universalLink]);
    if (isIos) life.after(2_000, () => tell("getWhetherInstallWeChat", null, "_getWhetherInstallWeChat:"));
  }
  askOnce("goUMPushMessageChannel");
  if (isAndroid) {
    tell("goDownloadChannel");
    tell("supportHWCoreService");
  }
  tell("getBiometricsTypeTouchID", null, "_getBiometricsTypeTouchID:");
  if (isIos) tell("getBiometricsTypeFaceID", null, "_getBiometricsTypeFaceID:");
  life.after(500, () => askOnce("goURLSchemes"));
}
