import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { AccountGate, AccountState, showTradeVerification } from "@/features/verification";
import { showNotice } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

/** In milliseconds. The pause between the loading overlay of the check and the sheet for the password. */
const PAUSE = 800;

export class AccountCancellationPageState {
  readonly life = new Lifetime();
  private isOpening = false;

  constructor(private readonly page: PageHandle<void>) {}

  /** Asks for the password once the back-end has confirmed that the account may be closed. */
  async cancel(): Promise<void> {
    if (this.isOpening) return;
    await submitForm(async () => {
      await UserCenterApi.checkCloseStatus();
      this.isOpening = true;
      this.life.after(PAUSE, () => this.confirm());
    });
  }

  private async confirm(): Promise<void> {
    this.isOpening = false;
    const outcome = await showTradeVerification({
      actionCode: "cancellation",
      title: "账户注销验证",
      allowBiometric: false,
      passwordThenSms: true,
      validate: closeAccount,
      tellNoAnswer: () => {},
    });
    if (!outcome || outcome.kind === "refused") return;
    const refreshed = refreshUserInfo({ isChanged: true });
    if (outcome.kind === "unknown" && AccountGate.accountStateOf(await refreshed) !== AccountState.closing) {
      showNotice("暂未收到销户结果，请稍后查看。");
      return;
    }
    if (this.page.isOnTop()) pushReplacementPage("CancellationSubmittedPage");
    else {
      this.page.close();
      showToast("您的销户申请已提交,请等待2-7个工作日完成确认。");
    }
  }
}

/** Closes the fund account. `proof` consists of the SMS code, "|" and the trade password. */
async function closeAccount(proof: string): Promise<true> {
  const [code = "", password = ""] = proof.split("|");
  await UserCenterApi.closeAccount(password, code);
  return true;
}
