import { showAlertDialog } from "../dialog/alerts";
import { type AppPermission, type PermissionStatus, permissions } from "./permissions";

/** Tells the user why the app needs the camera and the album. */
export const PICTURES_PURPOSE =
  "橙舟申请使用该权限用于添加、上传、识别、修改本人身份证图片、银行卡图片、个人头像图片等相关业务场景。";

/** In milliseconds. The time from a refusal until the phone's settings open. */
const SETTINGS_DELAY = 1000;

interface PermissionAnswers {
  /** Called when the user taps 取消 in the dialog that appears if all permissions were already granted. */
  onCancel?: () => void;
  onDenied?: () => void;
}

/** Requests permissions, and explains to the user what they are for. */
export const PermissionHelper = {
  async requestWithRationale(
    purpose: string,
    wanted: AppPermission[],
    onGranted: () => void,
    { onCancel, onDenied }: PermissionAnswers = {},
  ): Promise<void> {
    if (!(await areGranted(wanted))) {
      await PermissionHelper.requestShowingPurpose(wanted, purpose, onGranted, onDenied);
      return;
    }
    showAlertDialog(purpose, {
      title: "权限说明",
      leftText: "取消",
      rightText: "确定",
      onLeft: onCancel,
      onRight: onGranted,
    });
  },

  /** Requests permissions. If the user refuses, the phone's settings for the app open. */
  async requestShowingPurpose(
    wanted: AppPermission[],
    purpose: string,
    onGranted: () => void,
    onDenied?: () => void,
  ): Promise<void> {
    const status = await PermissionHelper.requestExplained(wanted, purpose);
    if (status === "granted") {
      onGranted();
      return;
    }
    onDenied?.();
    // The settings have no switch for a permission that the phone itself forbids.
    if (status !== "restricted") setTimeout(permissions.openSettings, SETTINGS_DELAY);
  },

  /** Shows the purpose in a dialog while the system asks the user. */
  async requestExplained(wanted: AppPermission[], purpose: string): Promise<PermissionStatus> {
    const notice = showAlertDialog(purpose, {
      title: wanted[0] === "notifications" ? "通知权限说明" : "存储空间/照片权限说明",
      width: 355,
      gravity: "top",
      topOffset: 98,
      leftInset: 15,
      rightInset: 15,
      topInset: 10,
    });
    const status = await PermissionHelper.requestAll(wanted).catch((): PermissionStatus => "denied");
    notice.dismiss();
    return status;
  },

  /** Completes with "granted", or with the status of the last refused permission. "limited" counts as granted. */
  async requestAll(wanted: AppPermission[]): Promise<PermissionStatus> {
    let result: PermissionStatus = "granted";
    for (const permission of wanted) {
      const status = await permissions.request(permission);
      if (status !== "granted" && status !== "limited") result = status;
    }
    return result;
  },
};

async function areGranted(wanted: AppPermission[]): Promise<boolean> {
  for (const permission of wanted) {
    if ((await permissions.status(permission)) !== "granted") return false;
  }
  return true;
}
