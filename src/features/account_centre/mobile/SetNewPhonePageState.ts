import { changeMobile } from "@/api/user/changeMobile";
import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { showToast } from "@/ui_kit/dialog/toast";
import { mobileField, smsCodeField } from "@/ui_kit/forms/fields";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { SmsCodeSender } from "@/ui_kit/forms/SmsCodeSender";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { closeDownTo, pushPage } from "@/ui_kit/navigation/navigation";
import type { PageArguments } from "@/ui_kit/navigation/pages";

/** Changes the mobile number of an investor whose identity has been checked. */
export class SetNewPhonePageState {
  readonly life = new Lifetime();
  readonly mobile = mobileField({ onEdit: (text) => text === "" && this.beginAnew() });
  readonly code = smsCodeField();
  readonly sms = new SmsCodeSender({
    life: this.life,
    check: () => InputRules.checkMobile(this.mobile.text),
    request: () => UserCenterApi.sendSmsCode(this.mobile.text, "accountMobileChange"),
    onSent: () => this.code.focus(),
  });

  constructor(private readonly args: PageArguments<"SetNewPhonePage">) {
    observed(this);
  }

  get isComplete(): boolean {
    return this.mobile.isFull && this.code.isFull;
  }

  async submit(): Promise<void> {
    if (!this.isComplete) return;
    if (!this.sms.hasSent) return showToast("请先发送验证码");
    if (!InputRules.isMainlandMobile(this.mobile.text)) return showToast("您输入的不是一个正确的手机号");
    await submitForm(() => this.change());
  }

  private async change(): Promise<void> {
    const { identitySerialNo, onDone } = this.args;
    await changeMobile(this.mobile.text, this.code.text, identitySerialNo);
    if (onDone) return onDone(true);
    showToast("开户手机号修改成功");
    closeDownTo("HomePage");
    pushPage("PersonalUserInformationPage");
    refreshUserInfo({ isChanged: true });
  }

  /** Ends the countdown, so that a code can be sent to another number at once. */
  private beginAnew(): void {
    if (!this.sms.hasSent) return;
    this.sms.countdown.stop();
    this.code.setText("");
  }
}
