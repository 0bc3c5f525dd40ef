/*
 * Holds the form for a new login password and sends it to the back-end. `submit` checks the form,
 * `send` picks one of three requests by the page's `purpose`, and an error from it ends in
 * `failed`. The requests go through one shared `NewPassword`, and the invitation code is kept
 * between attempts. Registration and recovery share a request, a mobile binding has its own, and
 * what remains is treated as a password change that needs the old password.
 */
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { isRefusal } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { showFailure, showNotice, warnOfFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { FormCheck, type FormRule } from "@/ui_kit/forms/FormCheck";
import { passwordField, SHORTEST_LOGIN_PASSWORD } from "@/ui_kit/forms/fields";
import { InputField } from "@/ui_kit/forms/InputField";
import { digitsOnly } from "@/ui_kit/forms/inputFilters";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { closeTopPage, pushPage, resetToPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { isOldPasswordInDoubt, NewPassword } from "@/ui_kit/security/NewPassword";
import type { SetLoginPasswordArguments } from "./arguments";
import { invitationText } from "./invitationText";
import { beginSessionByBinding, beginSessionWithToken, leaveLogin } from "./session";

export class SetLoginPasswordPageState {
  readonly password = passwordField();
  readonly repeated = passwordField();
  /**
   * The rules are passed as a function because they depend on the texts and the purpose at the
   * moment of the check.
   */
  readonly check = new FormCheck(() => this.rules);
  readonly invitation = new InputField({ maxLength: 8, filters: [digitsOnly] });
  /** The invitation code that was sent. A retry sends the same code, unless the back-end has rejected the request. */
  invitationCode = "";
  /**
   * Belongs to the page and not to one request, so a retry goes through the same object as the
   * attempt before it.
   */
  private readonly sent = new NewPassword("登录密码");

  constructor(
    private readonly page: PageHandle,
    private readonly args: SetLoginPasswordArguments,
  ) {
    observed(this);
  }

  /**
   * Enables the button, and is looser than `rules`: 6 characters are enough here, so a password of
   * 7 gets past this and is then stopped by the length rule, whose message asks for 8.
   */
  get isComplete(): boolean {
    return this.password.text.length >= 6 && this.repeated.text !== "";
  }

  /**
   * In each rule the condition is true when the rule is broken. The names must match those of the
   * `CheckedRow`s on the page.
   */
  private get rules(): FormRule<"password" | "repeated">[] {
    const password = this.password.text;
    return [
      [password !== this.repeated.text, "repeated", "密码不一致,请重新设置"],
      [
        password.length < SHORTEST_LOGIN_PASSWORD,
        "password",
        this.isReset ? "密码长度不能小于8位" : "密码长度最短为8位",
      ],
    ];
  }

  private get isNewUser(): boolean {
    return this.args.purpose === "registration";
  }

  private get bindsMobile(): boolean {
    return this.args.purpose === "mobileBinding";
  }

  /**
   * A registration counts as a reset because it sends the same request as a recovery, with the
   * invitation code added.
   */
  private get isReset(): boolean {
    return this.isNewUser || this.args.purpose === "loginPasswordRecovery";
  }

  /**
   * The row disappears while a sent code is being kept, since edits would have no effect then. It
   * stays if the user typed no code.
   */
  get asksForInvitation(): boolean {
    return (this.isNewUser || this.bindsMobile) && this.invitationCode === "";
  }

  async submit(): Promise<void> {
    if (!this.isComplete || !this.check.passes()) return;
    await submitForm(
      () => this.send(),
      (error) => this.failed(error),
    );
  }

  private async send(): Promise<void> {
    // If 1234 is typed, the first attempt stores 1234 and a later attempt leaves it alone. A
    // refusal empties it again, so the next attempt reads the field anew.
    if (this.invitationCode === "") this.invitationCode = this.invitation.text;
    try {
      if (this.isReset) await this.resetPassword();
      else if (this.bindsMobile) await this.bindMobile();
      else await this.changePassword();
    } catch (error) {
      if (isRefusal(error)) this.invitationCode = "";
      // `submitForm` must still see the error, or `failed` wouldn't run and the user would get no
      // message.
      throw error;
    }
  }

  private failed(error: unknown): void {
    const tell = this.bindsMobile && isRefusal(error) ? warnOfFailure : showFailure;
    tell(error);
    // The old password may be wrong, so the user returns to the page on which they typed it.
    if (this.args.purpose === "loginPasswordChange" && isOldPasswordInDoubt(error)) this.page.close();
  }

  private async resetPassword(): Promise<void> {
    const { isNewUser } = this;
    const { mobile, applySerialNo, onDone } = this.args;
    const passwd = this.password.text;
    const account = {
      mobile,
      applySerialNo,
      passwd,
      ...(isNewUser && { invitationCode: invitationText(this.invitationCode) }),
    };
    // The session begins before the page is left, and only if the answer contains a token. Without
    // one, the success message and the way out are the same.
    const { accessToken } = await this.sent.replace(passwd, () => UserCenterApi.resetLoginPassword(account));
    if (accessToken) await beginSessionWithToken(accessToken);
    showToast(isNewUser ? "注册成功" : "修改成功");
    leaveLogin(this.page, onDone, isNewUser ? { registerStatus: "success" } : undefined);
  }

  private async bindMobile(): Promise<void> {
    const { mobile, applySerialNo, temporaryToken = "", oldPassword, onDone } = this.args;
    const clientNo = sessionStore.user?.clientInfo?.clientNo ?? "";
    const passwd = this.password.text;
    const account = { mobile, applySerialNo, clientNo, passwd, invitationCode: invitationText(this.invitationCode) };
    const bind = () => UserCenterApi.bindMobile(account, temporaryToken);
    // Tells whether the binding has taken effect, by comparing the member's number at the back-end
    // with the one being bound. `setOnce` receives it next to the request itself.
    const isBound = async () => (await UserCenterApi.getMemberInfoBy(temporaryToken)).mobile === mobile;
    const note = await beginSessionByBinding(temporaryToken, () => this.sent.setOnce(passwd, bind, isBound));
    showToast("绑定手机号成功");
    Analytics.onEvent("HadFundAccountCompleteClick");
    leaveLogin(this.page, onDone);
    // Runs after `leaveLogin`, so that the new page opens once the login pages have been dealt
    // with. The note comes last, on top of whatever is then shown.
    if (oldPassword) changeTradePassword(oldPassword);
    if (note) showNotice(note);
  }

  private async changePassword(): Promise<void> {
    const { oldPassword = "" } = this.args;
    // `oldPassword` is the hash of the old login password, and an absent one is sent as an empty
    // string.
    await this.sent.change(() => UserCenterApi.modifyLoginPassword(this.password.text, oldPassword));
    showToast("登录密码修改成功");
    resetToPage("HomePage");
  }
}

/** Offers to change the trade password too. The login is already complete, even if the user declines. */
function changeTradePassword(oldPasswd: string): void {
  pushPage("TAPasswordSetPage", {
    title: "修改交易密码",
    params: { jumpType: "3", oldPasswd },
    onDone: () => closeTopPage(),
  });
}
