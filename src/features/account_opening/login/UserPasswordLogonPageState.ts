/*
 * Holds the login form and carries out the login. `submit` validates the input, looks up the
 * account for the mobile number, builds a secret from the SMS code or the password, and logs in
 * with it; success begins the session, stores the number and leaves the page. An unregistered
 * number, a locked password and a repeated wrong password each lead to a dialog that offers
 * another way. The external sign-in shares the consent and the way out with this form.
 */
import { observable } from "mobx";
import type { View } from "react-native";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { ApiError } from "@/core/net/envelope";
import { observed } from "@/core/observed";
import { SharedPrefsStore } from "@/core/store/appStores";
import { showAlertDialog, showFailure, toastFailure } from "@/ui_kit/dialog/alerts";
import { showToast, showTopToast } from "@/ui_kit/dialog/toast";
import { mobileField, passwordField, SHORTEST_LOGIN_PASSWORD, smsCodeField } from "@/ui_kit/forms/fields";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { SmsCodeSender } from "@/ui_kit/forms/SmsCodeSender";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { hashPassword } from "@/ui_kit/security/hashPassword";
import { ExternalSignIn } from "./ExternalSignIn";
import { phoneHistoryItems, showPhoneHistoryPopup } from "./phoneHistory";
import { beginSession, handOver, type LoginDone } from "./session";

/**
 * The back-end's code for a locked login password. `loginFailed` answers it by offering a reset,
 * since another attempt wouldn't help.
 */
const LOCKED = "A0211";
const WRONG_PASSWORD = "A0210";

interface LoginAttempt {
  mobile: string;
  /** The SMS code, or the password's hash. */
  secret: string;
  type: "sms" | "passwd";
}

export class UserPasswordLogonPageState {
  readonly life = new Lifetime();
  readonly mobile = mobileField();
  readonly password = passwordField();
  readonly code = smsCodeField();
  /**
   * The number is read when a code is requested, so it is the one in the field at that moment.
   * Once the code is sent, the focus moves to its field.
   */
  readonly sms = new SmsCodeSender({
    life: this.life,
    countdown: { firstTick: 59 },
    check: () => InputRules.checkMobile(this.mobile.text),
    request: () => UserCenterApi.sendSmsCode(this.mobile.text, "login"),
    onSent: () => this.code.focus(),
  });
  readonly external: ExternalSignIn;
  mode: "sms" | "password" = "sms";
  hasConsent = false;
  /** The mobile numbers of earlier logins on this phone, in the order of their first login. */
  readonly usedMobiles = observable.set<string>();
  /**
   * Counts failures for the latest number only; a failure with another number replaces the entry.
   */
  private wrongPasswords = { mobile: "", count: 0 };

  constructor(
    private readonly page: PageHandle<1>,
    private readonly onDone: LoginDone | undefined,
  ) {
    this.external = new ExternalSignIn({
      page,
      onDone,
      // Passed as a function, so that the external sign-in sees the current state of the checkbox
      // and not its value at construction.
      hasConsent: () => this.hasConsent,
      onLoggedIn: () => this.leave(),
    });
    observed(this);
  }

  async start(): Promise<void> {
    this.external.start();
    // A failed read counts as an empty history, because the login must work without it.
    const mobiles = await SharedPrefsStore.readLoginPhones().catch(() => []);
    for (const mobile of mobiles) this.usedMobiles.add(mobile);
  }

  /** The message that says why the form can't be submitted yet. Empty if it can. */
  get problem(): string {
    // The first problem found is the one shown, so the order follows the form from top to bottom,
    // with the consent last.
    if (this.mobile.text === "") return "登录手机号为空,请补全后重试！";
    if (this.mode === "password" && this.password.text.length < SHORTEST_LOGIN_PASSWORD) {
      return "登录密码位数最小为8位,请检查您的输入信息！";
    }
    if (this.mode === "sms" && this.code.text.length < 6) return "登录验证码位数应为6位,请检查您的输入信息！！";
    return this.hasConsent ? "" : "请您阅读并勾选相关协议/政策后重试！";
  }

  get hasMobile(): boolean {
    return this.mobile.isFull;
  }

  /**
   * Clears both secrets, so that text typed before the switch can't count towards the form when
   * the user comes back to that mode. The mobile number stays.
   */
  switchMode(mode: "sms" | "password"): void {
    this.mode = mode;
    this.code.setText("");
    this.password.setText("");
  }

  /** Lists the numbers of earlier logins below the row for the mobile number. */
  chooseMobile(row: View | null): void {
    if (row) showPhoneHistoryPopup(phoneHistoryItems(this.usedMobiles), this.mobile, row);
  }

  toggleConsent(): void {
    this.hasConsent = !this.hasConsent;
  }

  register(): void {
    pushPage("RegisterPage", { mobile: this.mobile.text, onDone: this.onDone });
  }

  loginWithFundAccount(): void {
    Analytics.onEvent("HadFundAccountClick");
    pushPage("FundAccountLoginPage", { onDone: this.onDone });
  }

  recoverPassword(title = "忘记密码"): void {
    pushPage("BindMobilePage", { title, purpose: "loginPasswordRecovery", mobile: this.mobile.text });
  }

  async submit(): Promise<void> {
    // The keyboard's submit key leads here even while the button is disabled, so the reason is
    // shown as a toast.
    if (this.problem) return showToast(this.problem);
    // Numbers with fewer than 11 digits aren't checked here, because only the back-end knows whether they are valid.
    if (this.hasMobile && !InputRules.isMainlandMobile(this.mobile.text)) return showToast("请输入正确的手机号");
    // Kept for the whole attempt, so that a failure is counted for the number that was sent, even
    // if the user edits the field meanwhile.
    const mobile = this.mobile.text;
    await submitForm(
      async () => {
        const attempt = await this.prepareLogin(mobile);
        if (attempt) await this.login(attempt);
      },
      (error) => this.loginFailed(mobile, error),
    );
  }

  /**
   * Completes with the data for the login, or with `undefined` if it can't go on, such as for an unregistered number.
   */
  private async prepareLogin(mobile: string): Promise<LoginAttempt | undefined> {
    // Must come first: it tells whether the number is registered, and its `uid` is needed for the
    // password's hash. Each way out with `undefined` has already shown the user a message or a
    // dialog.
    const account = await this.findAccount(mobile);
    if (!account) return undefined;
    if (!account.register) this.offerRegistration();
    else if (this.mode === "password") {
      const secret = await hashPassword(this.password.text, String(account.uid ?? ""));
      return { mobile, secret, type: "passwd" };
    } else if (this.sms.hasSent) return { mobile, secret: this.code.text, type: "sms" };
    else showToast("请先发送验证码");
    return undefined;
  }

  private async findAccount(mobile: string) {
    try {
      return await UserCenterApi.checkRegistered(mobile);
    } catch (error) {
      // The error ends here and doesn't reach `loginFailed`, so a failed lookup never counts as a
      // wrong password. The analytics event gets the masked number.
      const failedAccount = InputRules.maskMiddle(mobile);
      Analytics.onEvent("UserLoginFailed", { failedAccount, failedMsg: (error as Error).message });
      toastFailure(error, "网络异常，请稍后重试");
      return undefined;
    }
  }

  private async login({ mobile, secret, type }: LoginAttempt): Promise<void> {
    const user = await UserCenterApi.login(mobile, secret, type);
    // The session must exist before `leave` runs, because the caller's `onDone` may rely on the
    // logged-in user.
    beginSession(user);
    Analytics.onEvent("UserLoginSuccess", { userID: user.uid ?? null });
    // A number that is already in the set keeps its place, so repeated logins create no duplicates
    // and don't change the stored order.
    this.usedMobiles.add(mobile);
    SharedPrefsStore.saveLoginPhones([...this.usedMobiles]);
    showToast("用户登录成功");
    this.leave();
  }

  private leave(): void {
    // A caller that waits for the login takes over from here; otherwise the page just closes.
    if (this.onDone) handOver(this.page, this.onDone);
    else this.page.close();
  }

  private offerRegistration(): void {
    showAlertDialog("手机号码未注册,请先注册", {
      title: "请完善账户信息",
      leftText: "取消",
      rightText: "注册",
      onRight: () => this.register(),
    });
  }

  private loginFailed(mobile: string, error: unknown): void {
    // Errors that didn't come from the back-end's answer have no code here and fall through to the
    // general message.
    const code = error instanceof ApiError ? error.code : undefined;
    if (code === LOCKED) {
      showAlertDialog("登录密码已锁定,请设置新的登录密码？", {
        title: "重置密码",
        leftText: "暂不找回",
        rightText: "重置密码",
        onRight: () => this.recoverPassword("重置密码"),
      });
    } else if (code === WRONG_PASSWORD) this.wrongPassword(mobile, (error as ApiError).message);
    else showFailure(error);
  }

  /** On the second wrong password in a row for the same number, offers to log in by SMS code. */
  private wrongPassword(mobile: string, message: string): void {
    // Three failures with one number give 1, 2, 3. Failures with A, then B, then A give 1 each
    // time, so the dialog doesn't appear.
    const count = mobile === this.wrongPasswords.mobile ? this.wrongPasswords.count + 1 : 1;
    this.wrongPasswords = { mobile, count };
    // Compares with exactly 2, so the offer appears once in a row of failures: the third and later
    // ones show the back-end's message again.
    if (count !== 2) {
      showTopToast(message);
      return;
    }
    showAlertDialog("密码错误,是否切换登录方式", {
      title: "验证码登录",
      leftText: "取消",
      rightText: "验证码登录",
      onRight: () => this.switchMode("sms"),
    });
  }
}
