import type { SmsSendResultVO } from "@/api/user/smsCodes";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { mobileField, smsCodeField } from "@/ui_kit/forms/fields";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { SmsCodeSender } from "@/ui_kit/forms/SmsCodeSender";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { BindMobileArguments } from "./arguments";
import { beginSessionByBinding, leaveLogin, returnToLogin } from "./session";

export class BindMobilePageState {
  readonly life = new Lifetime();
  readonly mobile = mobileField({ text: sessionStore.user?.mobile });
  readonly code = smsCodeField();
  readonly sms: SmsCodeSender<SmsSendResultVO> = new SmsCodeSender({
    life: this.life,
    check: () => InputRules.checkMobile(this.mobile.text),
    request: () => this.sendCode(),
    onSent: () => this.code.focus(),
    onFailed: (error) => showFailure(error, "发送短信请求失败，请您稍后重试"),
  });
  /** The typed mobile number, if it belongs to an account to which this login can be added. Otherwise empty. */
  private registeredMobile = "";

  constructor(
    private readonly page: PageHandle,
    private readonly args: BindMobileArguments,
  ) {
    if (args.mobile) this.mobile.setText(args.mobile);
    observed(this);
  }

  get isComplete(): boolean {
    return this.mobile.isFull && this.code.isFull;
  }

  async submit(): Promise<void> {
    if (!this.isComplete) return;
    Analytics.onEvent("HadFundAccountBindMobileClick");
    if (!InputRules.isMainlandMobile(this.mobile.text)) return showToast("手机号格式异常");
    await submitForm(() => (this.mobile.text === this.registeredMobile ? this.bindRegisteredMobile() : this.verify()));
  }

  /** Sends an SMS code, but only to a number that can be used for the page's purpose. */
  private async sendCode() {
    const { purpose } = this.args;
    const isUsable = purpose === "loginPasswordRecovery" ? await this.isRegistered() : await this.isBindable();
    return isUsable ? UserCenterApi.sendSmsCode(this.mobile.text, purpose) : undefined;
  }

  private async isRegistered(): Promise<boolean> {
    const { register } = await UserCenterApi.checkRegistered(this.mobile.text);
    if (!register) {
      showAlertDialog("手机号码未注册过橙舟，请先注册", {
        title: "登录提醒",
        leftText: "取消",
        rightText: "注册",
        onRight: () => pushPage("RegisterPage", { mobile: this.mobile.text }),
      });
    }
    return register === true;
  }

  /** Whether the number can be bound: it is new, or this login can be added to the account that has the number. */
  private async isBindable(): Promise<boolean> {
    const mobile = this.mobile.text;
    const { register, bindable } = await UserCenterApi.getBindInfo(mobile, this.args.temporaryToken);
    this.registeredMobile = register && bindable ? mobile : "";
    if (register && !bindable) {
      showAlertDialog("该手机号已被绑定,可直接登录", {
        title: "登录提醒",
        leftText: "取消",
        rightText: "登录",
        onRight: () => returnToLogin(this.args.onDone),
      });
      return false;
    }
    if (!register) Analytics.onEvent("HadFundAccountSubmitVCodeClick");
    return true;
  }

  private async verify(): Promise<void> {
    const { title: _, ...args } = this.args;
    const mobile = this.mobile.text;
    const { applySerialNo } = await UserCenterApi.verifySmsCode(mobile, this.code.text, args.purpose);
    pushPage("SetLoginPasswordPage", { ...args, applySerialNo, mobile });
  }

  private async bindRegisteredMobile(): Promise<void> {
    const { temporaryToken = "", onDone } = this.args;
    const clientNo = sessionStore.user?.clientInfo?.clientNo ?? "";
    const account = { mobile: this.mobile.text, authCode: this.code.text, clientNo };
    await beginSessionByBinding(temporaryToken, () => UserCenterApi.bindRegisteredMobile(account, temporaryToken));
    showToast("绑定成功");
    leaveLogin(this.page, onDone);
  }
}
