import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { transferData } from "@/core/store/preferences";
import { isNotEmptyString } from "@/core/text";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";

const PATH = "qlo_apk_download_path";
const BUILD_NUMBER = "qlo_apk_download_number";

/** Offers a package that was downloaded earlier and is newer than this app. Tells whether there was one. */
export function checkDownloadedApk(ownBuildNumber: string): boolean {
  const path = transferData.read(PATH, "");
  const buildNumber = transferData.read(BUILD_NUMBER, "0");
  if (!isNotEmptyString(path) || !(Number(buildNumber) > Number(ownBuildNumber))) return false;
  offerInstallation("新版本安装包已下载完毕,是否进行覆盖安装？", path, buildNumber);
  return true;
}

export function keepDownloadedApk(path: string, buildNumber: string): void {
  transferData.write(PATH, path);
  transferData.write(BUILD_NUMBER, buildNumber);
}

/** The question stays until the package is declined or the system's installer has taken over. */
export function offerInstallation(question: string, path: string, buildNumber: string): void {
  const dialog = showAlertDialog(question, {
    leftText: "暂不安装",
    rightText: "立即安装",
    dismissOnTap: false,
    onLeft: () => {
      transferData.remove(PATH);
      transferData.remove(BUILD_NUMBER);
      dialog.dismiss();
    },
    onRight: () => NativeBridgeApi.tell("goInstallPlugin", [path, buildNumber]),
  });
}
