import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { transferData } from "@/core/store/preferences";
import { isNotEmptyString } from "@/core/text";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { deleteApks } from "./apkFile";

const PATH = "qlo_apk_download_path";
const BUILD_NUMBER = "qlo_apk_download_number";

/**
 * Offers to install a downloaded package that is newer than this app, and returns whether there is one. Otherwise
 * deletes all packages.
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

/** Asks whether to install the package. The dialog stays open during the installation, which the user may cancel. */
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
