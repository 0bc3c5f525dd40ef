import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { onReturn } from "@/core/onReturn";
import { showToast } from "@/ui_kit/dialog/toast";
import { PermissionHelper } from "@/ui_kit/permissions/PermissionHelper";
import { permissions } from "@/ui_kit/permissions/permissions";
import { NotificationSwitches } from "./NotificationSwitches";

const PURPOSE = "橙舟申请使用您的消息通知权限用于接收业务消息";

const isGranted = async () => (await permissions.status("notifications")) === "granted";

/** The switches for push messages. They look turned off while the phone doesn't allow notifications. */
export class MessageSettingsPageState {
  readonly life = new Lifetime();
  readonly notifications = new NotificationSwitches(this.life);
  isAllowed = false;
  showsBanner = false;

  constructor() {
    observed(this);
  }

  start(): void {
    onReturn(this.life, () => this.returnedToApp());
    this.askForPermission();
    this.notifications.saved.load();
  }

  get isOn(): boolean {
    return this.isAllowed && this.notifications.switches.master.value === true;
  }

  hideBanner(): void {
    this.showsBanner = false;
  }

  async setAll(isOn: boolean): Promise<void> {
    if (!(await this.checkPermission())) showToast("请开启系统通知权限后进行此操作");
    // Nothing is saved for switches that were off only because the permission was missing. They are on again by now.
    else if (isOn !== this.isOn) {
      this.notifications.setAll(isOn);
      Analytics.onEvent("SettingOpenNotificationClick", { state: isOn ? "on" : "off" });
    }
  }

  /** Asks for the permission to show notifications, unless the user has already given it. */
  private async askForPermission(): Promise<void> {
    const onGranted = () => this.setAllowed(true);
    if (await isGranted()) return onGranted();
    PermissionHelper.requestShowingPurpose(["notifications"], PURPOSE, onGranted, () => {
      this.setAllowed(false);
      showToast("开启通知权限后才能在橙舟APP中正常接收推送消息");
    });
  }

  private async checkPermission(): Promise<boolean> {
    this.setAllowed(await isGranted());
    return this.isAllowed;
  }

  private setAllowed(isAllowed: boolean): void {
    this.isAllowed = isAllowed;
    this.showsBanner = !isAllowed;
  }

  /** Checks the permission again, because the user may have changed it in the phone's settings. */
  private async returnedToApp(): Promise<void> {
    const wasAllowed = this.isAllowed;
    if ((await this.checkPermission()) && !wasAllowed) this.notifications.saved.renew();
  }
}
