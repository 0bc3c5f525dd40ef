import { observed } from "@/core/observed";
import { AccountGate } from "@/features/verification";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { sendCode } from "../common/sendCode";
import { logInAnew } from "./logInAnew";

/** Asks whether the old number still receives SMS codes. If not, the trade password proves who the user is. */
export class SmsReceivableCheckPageState {
  /** Whether the old number still receives SMS codes. `undefined` until the user has chosen an answer. */
  canReceive: boolean | undefined = undefined;

  constructor(private readonly mobile: string) {
    observed(this);
  }

  /** Chooses an answer. A second press on the same answer removes the choice. */
  choose(canReceive: boolean): void {
    this.canReceive = this.canReceive === canReceive ? undefined : canReceive;
  }

  async proceed(): Promise<void> {
    const { mayTrade } = await AccountGate.checkBeforeTrade();
    if (mayTrade) this.proveOldNumber();
  }

  private proveOldNumber(): void {
    const { mobile } = this;
    const onDone = (isChanged: boolean) => isChanged && this.finish();
    if (!this.canReceive)
      pushPage("VerifyTradePasswordForPhonePage", { flow: "accountMobileChangeByPassword", mobile, onDone });
    else if (mobile !== "") sendCode({ mobile, purpose: "accountMobileChange", onDone });
  }

  private finish(): void {
    showToast("手机号修改成功,请重新登录");
    logInAnew();
  }
}
