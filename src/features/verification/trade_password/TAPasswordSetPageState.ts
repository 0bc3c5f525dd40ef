import { Keyboard } from "react-native";
import { Analytics } from "@/core/Analytics";
import { isRefusal } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { showFailure, warnOfFailure } from "@/ui_kit/dialog/alerts";
import { showToast, showTopToast } from "@/ui_kit/dialog/toast";
import { InputField } from "@/ui_kit/forms/InputField";
import { digitsOnly } from "@/ui_kit/forms/inputFilters";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { resetToPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { isOldPasswordInDoubt, NewPassword } from "@/ui_kit/security/NewPassword";
import type { TradePasswordSetArguments } from "./arguments";
import { changePassword, linkAccount, openAccount, replacePassword } from "./newTradePassword";

export const PASSWORD_LENGTH = 6;

/** The user types a new trade password twice. It is sent together with the data from the earlier pages (`params`). */
export class TAPasswordSetPageState {
  prompt = "";
  isRepeating = false;
  private readonly password = passwordField(() => this.askAgain());
  private readonly repeated = passwordField(() => this.compare());
  private readonly sent = new NewPassword("交易密码");

  constructor(
    private readonly page: PageHandle,
    private readonly args: TradePasswordSetArguments,
  ) {
    observed(this);
  }

  /** The input that is shown: for the password, or for its repetition. */
  get entry(): InputField {
    return this.isRepeating ? this.repeated : this.password;
  }

  get isComplete(): boolean {
    return this.repeated.isFull && this.repeated.text === this.password.text;
  }

  goBack(): void {
    const { params, onDone } = this.args;
    if (params.jumpType !== "3") this.page.close();
    else if (onDone) onDone(false);
    else resetToPage("HomePage");
  }

  async submit(): Promise<void> {
    Keyboard.dismiss();
    if (!this.isComplete) return showToast("请填入符合规则的交易密码");
    const { args, sent } = this;
    const password = this.password.text;
    switch (args.params.jumpType) {
      case "1":
        Analytics.onEvent("SetTradePwdCompleteClick");
        return this.send(() => openAccount(args, password, sent));
      case "2":
        return this.send(() => replacePassword(args, password, sent));
      case "3":
        return submitForm(
          () => changePassword(args, password, sent),
          (error) => this.changeFailed(error),
        );
      case "4":
        return submitForm(() => linkAccount(args, password, sent));
    }
  }

  private send(request: () => Promise<void>): Promise<void> {
    return submitForm(request, (error) => {
      showFailure(error);
      this.beginAnew();
    });
  }

  /** Shows the failure. If the old password may be wrong, returns to the page on which the user has typed it. */
  private changeFailed(error: unknown): void {
    const isInDoubt = isOldPasswordInDoubt(error);
    const tell = isInDoubt ? showFailure : warnOfFailure;
    tell(error);
    // If the request also links a fund account, a retry first checks whether this one worked. So the page stays open.
    const isLookedUp = this.args.params.applySerialNo && !isRefusal(error);
    if (isInDoubt && !isLookedUp) this.page.close();
    else this.beginAnew();
  }

  private askAgain(): void {
    Analytics.onEvent("SetTradePwdFirstSet");
    this.prompt = "再次输入以确认";
    this.isRepeating = true;
  }

  private compare(): void {
    Analytics.onEvent("SetTradePwdSecondSet");
    if (this.isComplete) Keyboard.dismiss();
    else {
      showTopToast("两次输入不一致,请重新输入");
      this.beginAnew();
    }
  }

  private beginAnew(): void {
    this.prompt = "请输入交易密码";
    this.isRepeating = false;
    this.password.setText("");
    this.repeated.setText("");
  }
}

function passwordField(onCompleted: () => void): InputField {
  return new InputField({
    maxLength: PASSWORD_LENGTH,
    filters: [digitsOnly],
    isSecret: true,
    onEdit: (text) => text.length === PASSWORD_LENGTH && onCompleted(),
  });
}
