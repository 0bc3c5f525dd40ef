import { AppVersionInfo } from "@/core/device/identity";
import type { NativeReply } from "@/core/host/NativeHost";
import { observed } from "@/core/observed";
import { isNotEmptyString } from "@/core/text";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { exitApp } from "@/ui_kit/navigation/backKey";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { BusySign } from "@/ui_kit/state/BusySign";
import { checkAppVersionForUser } from "../../update/appVersion";
import { keepDownloadedApk } from "../../update/downloadedApk";

export class AboutPageState {
  /** Version and build number, such as "2.3.0(230)". */
  version = "()";
  private readonly checking = new BusySign();

  constructor(private readonly page: PageHandle<void>) {
    observed(this);
  }

  /** Whether the app is looking for a newer version. */
  get isChecking(): boolean {
    return this.checking.isShown();
  }

  async start(): Promise<void> {
    this.page.onNativeMessage((message) => this.onNativeMessage(message));
    const { version, buildNumber } = await AppVersionInfo.load();
    this.showVersion(`${version}(${buildNumber})`);
  }

  async checkVersion(): Promise<void> {
    if (!this.isChecking) await this.checking.during(checkAppVersionForUser);
  }

  private showVersion(version: string): void {
    this.version = version;
  }

  /**
   * Called if the phone doesn't allow installing updates yet. When the app next starts, it offers the package again.
   */
  private onNativeMessage({ replyMap }: NativeReply): boolean {
    if (replyMap?.methodname !== "systemRequestPermission" || !isNotEmptyString(replyMap.apkPath)) return false;
    keepDownloadedApk(replyMap.apkPath, String(replyMap.apkNumber ?? ""));
    showAlertDialog("安装包已下载完毕,手动重启后将为您进行覆盖安装操作！", {
      leftText: "取消",
      rightText: "确定",
      onRight: exitApp,
    });
    return true;
  }
}
