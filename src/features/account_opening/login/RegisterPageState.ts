import { Keyboard } from "react-native";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { device } from "@/core/device/device";
import { isIos } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import type { NativeReply } from "@/core/host/NativeHost";
import { Lifetime } from "@/core/Lifetime";
import { debugPrint } from "@/core/log";
import { observed } from "@/core/observed";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { mobileField, smsCodeField } from "@/ui_kit/forms/fields";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { SmsCodeSender } from "@/ui_kit/forms/SmsCodeSender";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { invitationText } from "./invitationText";
import { beginSession, type LoginDone, leaveLogin, returnToLogin } from "./session";

/** The phone's error code if the user has cancelled the mobile carrier's verification. */
const CANCELLED = "700000";
/** In milliseconds. If the carrier's verification takes longer, the user can start it again. */
const ANSWERS_WITHIN = 10_000;
/** The versions of iOS on which the carrier can't verify the number. */
const WITHOUT_ONE_TAP = /^16\.[4-7]/;

export class RegisterPageState {
  readonly life = new Lifetime();
  readonly mobile = mobileField();
  readonly code = smsCodeField();
  readonly sms = new SmsCodeSender({
    life: this.life,
    check: () => InputRules.checkMobile(this.mobile.text),
    request: () => {
      Analytics.onEvent("RegisterSmsCodeClick");
      return UserCenterApi.sendSmsCode(this.mobile.text, "registration");
    },
    onSent: () => this.code.focus(),
  });
  readonly offersOneTap = !(isIos && WITHOUT_ONE_TAP.test(device.systemVersion()));
  hasConsent = false;
  private isVerifying = false;

  constructor(
    private readonly page: PageHandle,
    private readonly onDone: LoginDone | undefined,
    mobile = "",
  ) {
    this.mobile.setText(mobile);
    observed(this);
  }

  start(): void {
    this.page.onNativeMessage((message) => this.onNativeMessage(message));
  }

  get isComplete(): boolean {
    return this.isFilled && this.hasConsent;
  }

  private get isFilled(): boolean {
    return this.mobile.isFull && this.code.isFull;
  }

  toggleConsent(): void {
    this.hasConsent = !this.hasConsent;
  }

  submit(): void {
    // The keyboard covers the checkbox for the consent, which the user may still have to tick.
    Keyboard.dismiss();
    if (!this.isFilled) return;
    if (!this.hasConsent) showToast("请您阅读并同意隐私政策,用户协议");
    else if (!this.sms.hasSent) showToast("请先发送验证码");
    else if (!InputRules.isMainlandMobile(this.mobile.text)) showToast("您输入的不是一个正确的手机号");
    else submitForm(() => this.createAccountUnlessRegistered());
  }

  /** Registers or logs in with the number of the phone's SIM card, which the mobile carrier verifies. */
  registerWithOneTap(): void {
    Analytics.onEvent("OneKeyLoginClick");
    if (this.isVerifying) return;
    this.isVerifying = true;
    this.life.after(ANSWERS_WITHIN, () => {
      this.isVerifying = false;
    });
    NativeBridgeApi.getMessage("goVerfiyToken").catch((error: Error) => {
      this.isVerifying = false;
      debugPrint(`Exception error: ${error.message}`);
    });
  }

  private async createAccountUnlessRegistered(): Promise<void> {
    const { register } = await UserCenterApi.checkRegistered(this.mobile.text);
    if (!register) return this.createAccount();
    showAlertDialog("该手机号已注册,可直接登录", {
      title: "登录提醒",
      // The earlier registration may have ended before a password was set, for example because the network failed.
      extraLines: ["还没有登录密码时，请用验证码登录"],
      leftText: "取消",
      rightText: "登录",
      onRight: () => returnToLogin(this.onDone),
    });
  }

  private async createAccount(): Promise<void> {
    // The invitation code stays empty here. The next page sends it together with the password.
    const created = await UserCenterApi.registerByMobile(this.mobile.text, this.code.text, invitationText());
    pushPage("SetLoginPasswordPage", {
      applySerialNo: created.applySerialNo,
      mobile: created.loginName ?? this.mobile.text,
      purpose: "registration",
      onDone: this.onDone,
    });
    // If the user comes back from the next page, they find an empty form.
    this.sms.countdown.stop();
    this.mobile.setText("");
    this.code.setText("");
  }

  private onNativeMessage({ replyMap }: NativeReply): boolean {
    switch (replyMap?.methodname) {
      case "umengTokenLogin":
        this.isVerifying = false;
        if (replyMap.verifyToken) submitForm(() => this.loginWithOneTap(String(replyMap.verifyToken)));
        return true;
      case "backOtherRegister":
        this.isVerifying = false;
        return true;
      case "cancelLogin":
        this.isVerifying = false;
        if (replyMap.cancelmsg !== CANCELLED) showToast("一键注册登录失败,请选择其他注册登录方式");
        return true;
      case "closeRegister":
        this.page.close();
        return true;
      default:
        return false;
    }
  }

  private async loginWithOneTap(token: string): Promise<void> {
    const user = await UserCenterApi.loginWithOneTapToken(token);
    if (user.complete) {
      beginSession(user);
      leaveLogin(this.page, this.onDone);
      return;
    }
    pushPage("SetLoginPasswordPage", {
      applySerialNo: user.applySerialNo,
      mobile: user.loginName ?? "",
      purpose: "registration",
      onDone: this.onDone,
    });
  }
}
