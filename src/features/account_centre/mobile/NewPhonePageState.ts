import { observed } from "@/core/observed";
import { showToast } from "@/ui_kit/dialog/toast";
import { mobileField } from "@/ui_kit/forms/fields";
import { InputRules } from "@/ui_kit/forms/InputRules";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { sendCode } from "../common/sendCode";

/** Changes the mobile number of a user without a fund account. Only an SMS code to the new number is needed. */
export class NewPhonePageState {
  readonly mobile = mobileField();

  constructor(private readonly args: PageArguments<"NewPhonePage">) {
    observed(this);
  }

  get isUnchanged(): boolean {
    return this.mobile.text !== "" && this.mobile.text === this.args.oldMobile;
  }

  async submit(): Promise<void> {
    if (this.mobile.text === "") return showToast("请输入新的手机号码");
    if (InputRules.checkMobile(this.mobile.text)) await this.send();
  }

  private send(): Promise<void> {
    return sendCode({ mobile: this.mobile.text, purpose: "loginMobileChange", onDone: this.args.onDone });
  }
}
