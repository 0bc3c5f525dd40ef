/*
 * Offers a new version and carries out the update. On Android the package is downloaded behind a
 * progress dialog and its path is handed to the native installer; elsewhere the address is opened
 * outside the app. A failed download leads to a dialog whose retry goes back to `startUpdate`, so
 * the cycle can repeat until the user puts it off. `installApk` and `ProgressView` share one
 * `DownloadProgress` per attempt.
 */
import { observer } from "mobx-react-lite";
import { Linking, StyleSheet, View } from "react-native";
import type { AppVersionVO } from "@/api/market/version";
import { isAndroid } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { reportFailure } from "@/core/reportFailure";
import { showContentDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Message } from "@/ui_kit/views/Message";
import { Touchable } from "@/ui_kit/views/Touchable";
import { downloadApk, hasRoomForApk } from "./apkFile";
import { packageOf } from "./packageOf";

const titleOf = ({ version }: AppVersionVO) => `检测到新版本 v${version ?? ""}`;

/** Offers a newer version. A required one can't be declined. */
export function showUpdateDialog(newest: AppVersionVO, onAnswer: () => void = () => {}): void {
  // Accepting counts as an answer just as declining does, and it is noted before the update
  // starts, so a failed download doesn't undo it.
  const update = () => {
    onAnswer();
    startUpdate(newest);
  };
  // The number runs against its name: 1 means optional, while 0, a negative or a missing value
  // means required. A required update gets a single button, which starts it.
  const isOptional = (newest.isRequire ?? 0) > 0;
  showContentDialog(<ReleaseNotes newest={newest} />, {
    title: titleOf(newest),
    backDismissible: false,
    ...(isOptional
      ? { leftText: "取消", onLeft: onAnswer, rightText: "立即更新", onRight: update }
      : { leftText: "立即更新", onLeft: update, singleColor: AppColors.brandRed }),
  });
}

/**
 * Also the target of the retry button, so a retry takes the same way as the first attempt.
 */
function startUpdate(newest: AppVersionVO): void {
  if (isAndroid) installApk(newest);
  else openOutside(newest.downloadAddress);
}

/** Opens the new version's address in the app store or the phone's browser. */
function openOutside(address = ""): void {
  // No caller waits for the result, so a rejection has to be handled here.
  Linking.openURL(address).catch((error: Error) => {
    debugPrint(`Could not launch: ${error}`);
    showToast("下载页面无法打开，请稍后重试");
  });
}

/**
 * Handles its own failures, because `startUpdate` doesn't wait for it.
 */
async function installApk(newest: AppVersionVO): Promise<void> {
  // A new object for each attempt, so a retry starts at 0% again.
  const progress = new DownloadProgress();
  const dialog = showContentDialog(<ProgressView progress={progress} />, {
    title: titleOf(newest),
    backDismissible: false,
    leftText: newest.isRequire === 1 ? "取消" : undefined,
  });
  // Declared outside `try` for use in `catch`. It stays undefined if `packageOf` refuses the
  // address, and the failure dialog then has no link to open it in the browser.
  let address: string | undefined;
  try {
    const apk = packageOf(newest);
    address = apk.address;
    const path = await downloadApk(address, apk.version, (percent) => progress.report(percent));
    dialog.dismiss();
    NativeBridgeApi.tell("goInstallPlugin", [path, newest.buildNumber]);
  } catch (error) {
    reportFailure("downloadApk", error);
    dialog.closeThen(() => showDownloadFailure(newest, address));
  }
}

/**
 * Lets the user continue without an update that can't be downloaded. A required one is offered again at the next start.
 */
function showDownloadFailure(newest: AppVersionVO, address: string | undefined): void {
  // The message depends on the free space at this moment, not on the error: with 150 MB free it
  // blames the storage, as `hasRoomForApk` wants more than 200 MB.
  showContentDialog(
    <View style={styles.failure}>
      <Message align="center">
        {hasRoomForApk() ? "安装包未能下载完成，请检查网络后重试" : "手机存储空间不足，请清理后重试"}
      </Message>
      {address && (
        <Touchable onPress={() => openOutside(address)} style={styles.link}>
          <Label color={AppColors.brandRed}>用手机浏览器下载</Label>
        </Touchable>
      )}
    </View>,
    {
      title: "新版本下载失败",
      leftText: "以后再说",
      rightText: "重试",
      onRight: () => startUpdate(newest),
    },
  );
}

class DownloadProgress {
  percent = 0;

  constructor() {
    // Runs after the field has its initial value, so `percent` already exists when it becomes
    // observable.
    observed(this);
  }

  report(percent: number): void {
    this.percent = percent;
  }
}

/**
 * The red notice needs exactly 0, whereas the buttons treat every value that isn't above 0 as
 * required.
 */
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

/**
 * The dialog receives this element just once, so it gets the whole object and not a number. Taking
 * `percent` out of it in the parameters happens during rendering, where `observer` notices it and
 * renders again on each report. After 50 of 150 bytes the text says 33.33% and `aria-valuenow` is
 * 33.
 */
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

/**
 * The link is 44 high to be easy to tap, but its margin of -20 makes it take up only 24 in the
 * layout.
 */
const styles = StyleSheet.create({
  notes: { gap: 8 },
  failure: { alignItems: "center" },
  link: { height: 44, marginBottom: -20, justifyContent: "center", paddingHorizontal: 16 },
  track: { height: 4, borderRadius: 2, overflow: "hidden", backgroundColor: AppColors.divider },
  bar: { height: 4, backgroundColor: AppColors.brandRed },
});
