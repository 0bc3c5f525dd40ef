import { UserCenterApi } from "@/api/user/UserCenterApi";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { showToast } from "@/ui_kit/dialog/toast";
import { passwordField, SHORTEST_LOGIN_PASSWORD } from "@/ui_kit/forms/fields";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { hashPassword } from "@/ui_kit/security/hashPassword";

export class VerifyLoginPasswordPageState {
  readonly password = passwordField();

  constructor() {
    observed(this);
  }

  get isComplete(): boolean {
    return InputRules.withoutBlanks(this.password.text).length >= SHORTEST_LOGIN_PASSWORD;
  }

  async submit(): Promise<void> {
    if (!this.isComplete) return showToast("密码输入有误,请重试");
    await submitForm(() => this.verify());
  }

  private async verify(): Promise<void> {
    const { uid, mobile = "", applySerialNo } = sessionStore.user ?? {};
    const oldPassword = await hashPassword(this.password.text, String(uid));
    await UserCenterApi.verifyLoginPassword(mobile, oldPassword);
    pushPage("SetLoginPasswordPage", { applySerialNo, mobile, purpose: "loginPasswordChange", oldPassword });
    // This page stays open below the next one, and must not keep the password.
    this.password.setText("");
  }
}
