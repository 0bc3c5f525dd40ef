import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { untilCaptcha } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { isNotEmptyString } from "@/core/text";
import { recoverTradePassword } from "@/features/verification";
import { certificateField, passwordField } from "@/ui_kit/forms/fields";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { invitationText } from "./invitationText";
import { beginSession, type LoginDone, leaveLogin, tokenOf } from "./session";
import { showTradePasswordFailure } from "./tradePasswordRecovery";

export class FundAccountLoginPageState {
  readonly certificate = certificateField();
  readonly password = passwordField();

  constructor(
    private readonly page: PageHandle,
    private readonly onDone: LoginDone | undefined,
  ) {
    observed(this);
  }

  get isComplete(): boolean {
    return this.certificate.text.length >= 8 && this.password.text.length >= 6;
  }

  async submit(): Promise<void> {
    if (!this.isComplete) return;
    Analytics.onEvent("HadFundAccountLoginClick");
    await submitForm(
      () => this.login(),
      (error) => showTradePasswordFailure(error, () => recoverTradePassword()),
    );
  }

  private async login(): Promise<void> {
    const password = this.password.text;
    const user = await UserCenterApi.loginWithFundAccount(this.certificate.text, password, invitationText());
    if (!isNotEmptyString(user.mobile)) return this.bindMobile(user, password);
    beginSession(user);
    await untilCaptcha(refreshUserInfo());
    leaveLogin(this.page, this.onDone);
  }

  /** Opens the page on which the user binds a mobile number. The login isn't complete without one. */
  private bindMobile(user: UserInfoVO, oldPassword: string): void {
    pushPage("BindMobilePage", {
      title: "基金账户关联平台账户",
      purpose: "mobileBinding",
      temporaryToken: tokenOf(user),
      oldPassword,
      onDone: this.onDone,
    });
  }
}
