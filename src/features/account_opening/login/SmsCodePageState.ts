/*
 * Takes the typed SMS code through a length check to the back-end and then on to the next step of
 * the flow. The previous page has already sent the first code, so `start` begins with a countdown
 * and not with a request. For a bank card, each code belongs to a serial number, which is kept
 * here and replaced whenever a new code is sent.
 */
import { changeMobile } from "@/api/user/changeMobile";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { smsCodeField } from "@/ui_kit/forms/fields";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { SmsCodeSender, tellUnsentCode } from "@/ui_kit/forms/SmsCodeSender";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { SmsCodeArguments } from "./arguments";

/** Checks the SMS code that was sent to the user, and then does what the page's `purpose` requires. */
export class SmsCodePageState {
  readonly life = new Lifetime();
  readonly code = smsCodeField();
  /**
   * `life` is handed over at once and so must be declared above this field. The callbacks read
   * `args` only when they are called, after the constructor has set it.
   */
  readonly sms = new SmsCodeSender({
    life: this.life,
    countdown: { firstLabel: "已发送60s" },
    check: () => InputRules.checkMobile(this.args.mobile),
    request: () => this.sendAgain(),
    onFailed: (error) => (this.args.purpose === "bankCardCheck" ? showFailure : tellUnsentCode)(error),
  });
  private bankSerialNo: string | undefined = undefined;

  constructor(private readonly args: SmsCodeArguments) {
    // Belongs to the code that the previous page sent. Without it, a user who never asks for
    // another code would be checked against an empty serial number.
    if (args.purpose === "bankCardCheck") this.bankSerialNo = args.serialNo;
    observed(this);
  }

  start(): void {
    this.sms.countdown.start();
  }

  get isComplete(): boolean {
    return this.code.isFull;
  }

  async submit(): Promise<void> {
    // The button is disabled for an incomplete code, but the keyboard's submit key still leads
    // here, so both cases need a message.
    if (this.code.text === "") return showToast("验证码不能为空");
    if (!this.isComplete) return showToast("验证码位数不对");
    await submitForm(() => this.proceed());
  }

  private async sendAgain() {
    const { args } = this;
    if (args.purpose !== "bankCardCheck") return UserCenterApi.sendSmsCode(args.mobile, args.purpose);
    const sent = await UserCenterApi.sendBankCardAuthCode({ ...args, resetPasswd: true });
    // The new code replaces the old one, so `verifyCard` must send the new serial number with it.
    // If the request fails, the earlier number stays.
    this.bankSerialNo = sent.bankSerialNo;
    return sent;
  }

  private async proceed(): Promise<void> {
    const { args } = this;
    switch (args.purpose) {
      case "tradePasswordRecovery":
      case "accountMobileChange":
        // The code is checked here, but the flow goes on at the identity page, which gets the
        // purpose and the caller's `onDone`.
        return this.verifyForIdentityCheck(args.purpose);
      case "bankCardCheck":
        return this.verifyCard(args);
      case "loginMobileChange":
        await changeMobile(args.mobile, this.code.text);
        showToast("手机号修改成功,请重新登录");
        // Reached only if the back-end has accepted the change, because an error from
        // `changeMobile` skips the message and this call.
        args.onDone?.(true);
    }
  }

  private async verifyForIdentityCheck(purpose: "tradePasswordRecovery" | "accountMobileChange"): Promise<void> {
    const { mobile, onDone } = this.args;
    // `applySerialNo` carries the result of this check to the next page. A missing one becomes an
    // empty string.
    const { applySerialNo = "" } = await UserCenterApi.verifySmsCode(mobile, this.code.text, purpose);
    pushPage("IdentityVerificationPage", { mobile, value: applySerialNo, flow: purpose, onDone });
  }

  /** Checks the SMS code for a bank card. Then the user can set a new trade password. */
  private async verifyCard(args: Extract<SmsCodeArguments, { purpose: "bankCardCheck" }>): Promise<void> {
    // Read once before the request, so the next page gets the same code that was verified, even if
    // the field changes meanwhile.
    const code = this.code.text;
    const verified = await UserCenterApi.verifyBankCardAuthCode(this.bankSerialNo ?? "", code, args.mobile);
    pushPage("TAPasswordSetPage", {
      title: "设置交易密码",
      params: {
        applySerialNo: verified.applySerialNo ?? "",
        bankAuthCode: code,
        bankMobile: args.mobile,
        certificateNo: args.certificateNo.toUpperCase(),
        certificateType: "0",
        custName: args.custName,
        mobile: args.accountMobile,
        bankCardNo: args.bankCardNo,
        jumpType: "2",
      },
      onDone: args.onDone,
    });
  }
}
