import { Keyboard } from "react-native";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { showToast } from "@/ui_kit/dialog/toast";
import { passwordField } from "@/ui_kit/forms/fields";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { rememberTopPage } from "@/ui_kit/navigation/PageStack";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { BusySign } from "@/ui_kit/state/BusySign";
import { tellRefusal } from "../../common/TradePasswordEntry";

const SHORTEST_PASSWORD = 6;

/** Checks the trade password before the user types a new e-mail address, because saving the address needs it. */
export class TradePasswordCheckPageState {
  readonly password = passwordField();
  private readonly verifying = new BusySign();

  constructor(private readonly args: PageArguments<"TradePasswordCheckPage">) {
    observed(this);
  }

  get isVerifying(): boolean {
    return this.verifying.isShown();
  }

  async verify(): Promise<void> {
    if (this.isVerifying) return;
    Keyboard.dismiss();
    const password = this.password.text;
    if (password === "") return showToast("交易密码不能为空");
    if (password.length < SHORTEST_PASSWORD) return showToast("输入的交易密码不完整");
    const stays = rememberTopPage();
    try {
      await this.verifying.during(() => UserCenterApi.verifyTradePassword(sessionStore.user?.mobile ?? "", password));
      if (stays()) pushReplacementPage("BindEmailPage", { ...this.args, password });
    } catch (error) {
      tellRefusal(error);
    }
  }
}
