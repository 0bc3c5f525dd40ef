import { observable } from "mobx";
import { StyleSheet, View } from "react-native";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import type { Lifetime } from "@/core/Lifetime";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { showToast } from "@/ui_kit/dialog/toast";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";

/** Fired when the user has set a reminder for the beginning of a fund's subscription. */
class NewFundReminderEvent {
  constructor(
    readonly code: string,
    readonly isReminded: boolean,
  ) {}
}

/** The user's reminders for new funds: those that the back-end returns as `open`, and those set since then. */
export class Reminders {
  private readonly codes = observable.set<string>();

  follow(life: Lifetime): void {
    life.on(NewFundReminderEvent, ({ code }) => this.codes.add(code));
    // These reminders may be another user's. Those of the current user come with the funds, which are reloaded now.
    life.on(LoginStateEvent, ({ name }) => name === "user_logon" && this.codes.clear());
  }

  includes({ code = "", open }: { code?: string; open?: boolean }): boolean {
    return open === true || this.codes.has(code);
  }
}

export async function setNewFundReminder(code: string): Promise<void> {
  try {
    await UserCenterApi.openSubscriber(code);
    showToast("设置预约提醒成功");
    eventBus.fire(new NewFundReminderEvent(code, true));
  } catch (error) {
    toastRequestFailure(error);
  }
}

export function showNewFundReminderDialog(onAgree: () => void): void {
  const dialog = new DialogBuilder();
  dialog.width = "fill";
  dialog.gravity = "bottom";
  dialog.decoration = styles.sheet;
  dialog.add(
    <View style={styles.content}>
      <View style={styles.title}>
        <Picture name="static/images/ic_clock_black.png" size={20} />
        <Label role="heading" size={16} weight="500">
          新基预约提醒
        </Label>
      </View>
      <Label size={13} color={AppColors.textBody} style={styles.text}>
        基金开售后1个交易日向你发送提醒消息
      </Label>
      <View style={styles.buttons}>
        <Touchable onPress={() => dialog.dismiss()} style={[styles.button, styles.cancel]}>
          <Label color={AppColors.brandRed}>取消</Label>
        </Touchable>
        <Touchable onPress={() => dialog.closeThen(onAgree)} style={[styles.button, styles.agree]}>
          <Label color={AppColors.white}>同意</Label>
        </Touchable>
      </View>
    </View>,
  );
  dialog.show();
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: AppColors.white, borderTopLeftRadius: 5, borderTopRightRadius: 5 },
  content: { alignSelf: "stretch", height: 200, padding: 15 },
  title: { flexDirection: "row", alignItems: "center", gap: 5 },
  text: { marginTop: 8 },
  buttons: { flexDirection: "row", justifyContent: "space-around", gap: 10, marginTop: 25 },
  button: { width: 162, flexShrink: 1, height: 40, borderRadius: 24, alignItems: "center", justifyContent: "center" },
  cancel: { backgroundColor: AppColors.pageBackground },
  agree: { backgroundColor: AppColors.brandRed },
});
