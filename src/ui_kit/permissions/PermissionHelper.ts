import { showAlertDialog } from "../dialog/alerts";
import { type AppPermission, type PermissionStatus, permissions } from "./permissions";

/** For whatever takes in a picture of the user's. */
export const PICTURES_PURPOSE =
  "橙舟申请使用该权限用于添加、上传、识别、修改本人身份证图片、银行卡图片、个人头像图片等相关业务场景。";

const SETTINGS_DELAY = 1000;

interface PermissionAnswers {
  /** The user thinks better of it. */
  onCancel?: () => void;
  onDenied?: () => void;
}

/** Asks for what the user must allow, and always says what for. */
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

  /** After a refusal the app's settings open. */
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
    // Where the phone itself forbids it, the settings offer nothing.
    if (status !== "restricted") setTimeout(permissions.openSettings, SETTINGS_DELAY);
  },

  /** The purpose stays in view while the system asks. */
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

  /** Granted when all are, if only in part; otherwise the last refusal. */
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
