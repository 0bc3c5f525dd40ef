import { UserCenterApi } from "@/api/user/UserCenterApi";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { continueWithExistingAccount, recoverTradePassword } from "@/features/verification";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { passwordField } from "@/ui_kit/forms/fields";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { logOut } from "../../login/logOut";
import { showTradePasswordFailure } from "../../login/tradePasswordRecovery";

/** The second step to link a fund account that was opened elsewhere. The user types its trade password. */
export class LinkTradePasswordPageState {
  readonly password = passwordField();

  constructor(private readonly args: PageArguments<"LinkTradePasswordPage">) {}

  async submit(): Promise<void> {
    if (this.password.text === "") return showToast("请输入交易密码");
    await submitForm(
      () => this.link(),
      (error) => showTradePasswordFailure(error, () => recoverTradePassword(this.args.mobile)),
    );
  }

  recoverPassword(): void {
    logOut().catch((error) => showFailure(error));
    recoverTradePassword();
  }

  /** Checks the trade password. The account is linked when the user sets a new trade password on the next page. */
  private async link(): Promise<void> {
    // Stops here if an earlier request has already linked the account. The old password may be invalid by now, and
    // would count as a wrong try.
    if (await continueWithExistingAccount()) return;
    const oldPasswd = this.password.text;
    const { applySerialNo } = await UserCenterApi.bindFundAccount(this.args.certificateNo, oldPasswd);
    if (!applySerialNo) throw new ApiError({ code: ReplyCode.unreadable, message: "绑定失败，请稍后重试" });
    pushPage("TAPasswordSetPage", { title: "设置交易密码", params: { oldPasswd, applySerialNo, jumpType: "3" } });
  }
}
