import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { transferData } from "@/core/store/preferences";
import { isNotEmptyString } from "@/core/text";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { deleteApks } from "./apkFile";

const PATH = "qlo_apk_download_path";
const BUILD_NUMBER = "qlo_apk_download_number";

/**
 * Offers a package that was downloaded earlier and is newer than this app, and tells whether there was one. Others have
 * been installed by now, or never will be.
 */
export function checkDownloadedApk(ownBuildNumber: string): boolean {
  const path = transferData.read(PATH, "");
  const buildNumber = transferData.read(BUILD_NUMBER, "0");
  const isWaiting = isNotEmptyString(path) && Number(buildNumber) > Number(ownBuildNumber);
  if (isWaiting) offerInstallation("新版本安装包已下载完毕,是否进行覆盖安装？", path, buildNumber);
  else forgetDownloadedApks();
  return isWaiting;
}

export function keepDownloadedApk(path: string, buildNumber: string): void {
  transferData.write(PATH, path);
  transferData.write(BUILD_NUMBER, buildNumber);
}

function forgetDownloadedApks(): void {
  transferData.remove(PATH);
  transferData.remove(BUILD_NUMBER);
  deleteApks();
}

/** The question stays until the package is declined or the system's installer has taken over. */
export function offerInstallation(question: string, path: string, buildNumber: string): void {
  const dialog = showAlertDialog(question, {
    leftText: "暂不安装",
    rightText: "立即安装",
    dismissOnTap: false,
    onLeft: () => {
      dialog.dismiss();
      forgetDownloadedApks();
    },
    onRight: () => NativeBridgeApi.tell("goInstallPlugin", [path, buildNumber]),
  });
}
