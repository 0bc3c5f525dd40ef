import { Keyboard } from "react-native";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { isCaptchaOpen } from "@/core/net/captcha";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { showToast } from "@/ui_kit/dialog/toast";
import { passwordField } from "@/ui_kit/forms/fields";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { rememberTopPage } from "@/ui_kit/navigation/PageStack";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { tellRefusal } from "../../common/TradePasswordEntry";

const SHORTEST_PASSWORD = 6;

/** Checks the trade password before the user types a new e-mail address, because saving the address needs it. */
export class TradePasswordCheckPageState {
  readonly password = passwordField();
  private isSending = false;

  constructor(private readonly args: PageArguments<"TradePasswordCheckPage">) {
    observed(this);
  }

  get isVerifying(): boolean {
    return this.isSending && !isCaptchaOpen();
  }

  async verify(): Promise<void> {
    if (this.isSending) return;
    Keyboard.dismiss();
    const password = this.password.text;
    if (password === "") return showToast("交易密码不能为空");
    if (password.length < SHORTEST_PASSWORD) return showToast("输入的交易密码不完整");
    const stays = rememberTopPage();
    this.setSending(true);
    try {
      await UserCenterApi.verifyTradePassword(sessionStore.user?.mobile ?? "", password);
      if (stays()) pushReplacementPage("BindEmailPage", { ...this.args, password });
    } catch (error) {
      tellRefusal(error);
    } finally {
      this.setSending(false);
    }
  }

  private setSending(isSending: boolean): void {
    this.isSending = isSending;
  }
}
