import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import type { NativeReply } from "@/core/host/NativeHost";
import { debugPrint } from "@/core/log";
import {
  saveChannelCode,
  saveDeviceToken,
  saveFaceIdState,
  saveHmsCoreSupport,
  saveTouchIdState,
  saveWeChatInstalled,
} from "@/core/store/preferences";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import { openWebPage } from "@/web/webPages";

/** Loaded on demand, because this feature isn't needed when the app starts. */
const updates = () => import("@/features/account_centre");

/** Stores what the phone's native code reports about the phone, and carries out its requests. */
export function handleHostEvent({ replyMap }: NativeReply): void {
  if (!replyMap) return;
  const { methodname, value } = replyMap;
  debugPrint(`广播回调值${methodname}`);
  const keep = (save: (text: string) => void, text = value) => {
    if (isNotEmptyString(text)) save(text);
  };
  switch (methodname) {
    case "URLSchemes":
      if (replyMap.a === "web") keep(openWebLink, replyMap.p);
      break;
    case "goBiometricsFaceID":
      keep(saveFaceIdState);
      break;
    case "goBiometricsTouchID":
      keep(saveTouchIdState);
      break;
    case "deviceTokenStr":
      keep(saveDeviceToken);
      break;
    case "downLoadChannelStr":
      keep(saveChannelCode);
      break;
    case "supportHWCoreService":
      keep(saveHmsCoreSupport, replyMap.isSupport);
      break;
    case "isInstallWeChat":
      if (typeof value === "boolean") saveWeChatInstalled(value);
      break;
    case "goBackAuthSuc":
      showToast("权限授权成功");
      updates().then(({ checkAppVersion }) => checkAppVersion());
      break;
    case "goBackAuthFailed":
      showToast("权限授权失败");
      break;
    case "systemRequestPermission":
      if (isNotEmptyString(replyMap.apkPath)) offerDownloadedApk(replyMap.apkPath, String(replyMap.apkNumber ?? ""));
      break;
  }
}

function openWebLink(address: string): void {
  openWebPage(decoded(address));
}

/** Decodes an address. An address with an invalid escape sequence stays as it is. */
function decoded(address: string): string {
  try {
    return decodeURIComponent(address);
  } catch {
    return address;
  }
}

async function offerDownloadedApk(path: string, buildNumber: string): Promise<void> {
  const { keepDownloadedApk, offerInstallation } = await updates();
  keepDownloadedApk(path, buildNumber);
  NativeBridgeApi.tell("goUnknownAppSources", []);
  offerInstallation("安装包已下载完毕,是否立即进行覆盖安装？", path, buildNumber);
}
