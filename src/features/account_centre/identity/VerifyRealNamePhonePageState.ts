import { observed } from "@/core/observed";
import { showToast, showTopToast } from "@/ui_kit/dialog/toast";
import { mobileField } from "@/ui_kit/forms/fields";
import { InputRules } from "@/ui_kit/forms/InputRules";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { sendCode } from "../common/sendCode";

const INVALID = "请输入正确的手机号码";

/** The first step to a new trade password, if the app doesn't know the fund account's mobile number. */
export class VerifyRealNamePhonePageState {
  readonly mobile = mobileField();

  constructor(private readonly args: PageArguments<"VerifyRealNamePhonePage">) {
    observed(this);
  }

  get isComplete(): boolean {
    return this.mobile.isFull;
  }

  async submit(): Promise<void> {
    const mobile = this.mobile.text;
    if (!this.isComplete) return showToast(INVALID);
    if (!InputRules.isMainlandMobile(mobile)) return showTopToast(INVALID);
    await sendCode({ mobile, purpose: this.args.purpose });
  }
}
