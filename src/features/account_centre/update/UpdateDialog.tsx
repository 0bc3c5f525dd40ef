import { makeAutoObservable } from "mobx";
import { observer } from "mobx-react-lite";
import { Linking, StyleSheet, View } from "react-native";
import type { AppVersionVO } from "@/api/market/version";
import { isAndroid } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { debugPrint } from "@/core/log";
import { showContentDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { downloadApk } from "./apkFile";
import { packageOf } from "./packageOf";

const titleOf = ({ version }: AppVersionVO) => `检测到新版本 v${version ?? ""}`;

/** Offers a newer version. A required one can't be declined. */
export function showUpdateDialog(newest: AppVersionVO, onAnswer: () => void = () => {}): void {
  const update = () => {
    onAnswer();
    startUpdate(newest, onAnswer);
  };
  const isOptional = (newest.isRequire ?? 0) > 0;
  showContentDialog(<ReleaseNotes newest={newest} />, {
    title: titleOf(newest),
    backDismissible: false,
    ...(isOptional
      ? { leftText: "取消", onLeft: onAnswer, rightText: "立即更新", onRight: update }
      : { leftText: "立即更新", onLeft: update, singleColor: AppColors.brandRed }),
  });
}

function startUpdate(newest: AppVersionVO, onAnswer: () => void): void {
  if (isAndroid) installApk(newest, onAnswer);
  else {
    Linking.openURL(newest.downloadAddress ?? "").catch((error: Error) => debugPrint(`Could not launch: ${error}`));
  }
}

async function installApk(newest: AppVersionVO, onAnswer: () => void): Promise<void> {
  const progress = new DownloadProgress();
  const dialog = showContentDialog(<ProgressView progress={progress} />, {
    title: titleOf(newest),
    backDismissible: false,
    leftText: newest.isRequire === 1 ? "取消" : undefined,
  });
  try {
    const { address, version } = packageOf(newest);
    const path = await downloadApk(address, version, (percent) => progress.report(percent));
    dialog.dismiss();
    NativeBridgeApi.tell("goInstallPlugin", [path, newest.buildNumber]);
  } catch (error) {
    debugPrint(`downloadApk: ${(error as Error).message}`);
    const isAwaited = dialog.isShowing;
    dialog.dismiss();
    showToast("下载失败，请稍后重试");
    if (isAwaited) showUpdateDialog(newest, onAnswer);
  }
}

class DownloadProgress {
  percent = 0;

  constructor() {
    makeAutoObservable(this);
  }

  report(percent: number): void {
    this.percent = percent;
  }
}

function ReleaseNotes({ newest }: { newest: AppVersionVO }) {
  return (
    <View style={styles.notes}>
      <Label>更新内容:</Label>
      <Label size={12} weight="500" lineHeight={1.6}>
        {newest.infoContext}
      </Label>
      {newest.isRequire === 0 && (
        <Label size={12} lineHeight={1.5} color={AppColors.brandRed}>
          为了您的使用体验请更新APP后再次使用,感谢您的谅解与支持
        </Label>
      )}
    </View>
  );
}

const ProgressView = observer(function ProgressView({ progress: { percent } }: { progress: DownloadProgress }) {
  return (
    <View style={styles.notes}>
      <Label size={11} color={AppColors.textBody}>{`下载进度${percent.toFixed(2)}%`}</Label>
      <View role="progressbar" aria-valuenow={Math.round(percent)} style={styles.track}>
        <View style={[styles.bar, { width: `${percent}%` }]} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  notes: { gap: 8 },
  track: { height: 4, borderRadius: 2, overflow: "hidden", backgroundColor: AppColors.divider },
  bar: { height: 4, backgroundColor: AppColors.brandRed },
});
