import type { MobileChangeFlow } from "@/api/user/accountSecurity";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { observed } from "@/core/observed";
import { showToast } from "@/ui_kit/dialog/toast";
import { certificateField } from "@/ui_kit/forms/fields";
import { InputField } from "@/ui_kit/forms/InputField";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageArguments } from "@/ui_kit/navigation/pages";

const SHORTEST_CERTIFICATE = 8;

export class IdentityVerificationPageState {
  readonly custName = new InputField();
  readonly certificateNo = certificateField();

  constructor(private readonly args: PageArguments<"IdentityVerificationPage">) {
    observed(this);
  }

  get isComplete(): boolean {
    return this.custName.text !== "" && this.certificateNo.text !== "";
  }

  async submit(): Promise<void> {
    if (!this.isComplete) return;
    const { flow } = this.args;
    if (flow === "tradePasswordRecovery") Analytics.onEvent("OpenAccountConfirmIdInfoClick");
    if (this.certificateNo.text.length < SHORTEST_CERTIFICATE) return showToast("请检查实名认证证件信息是否有效");
    await submitForm(() => (flow === "tradePasswordRecovery" ? this.findCards() : this.verify(flow)));
  }

  private async verify(flow: MobileChangeFlow): Promise<void> {
    const { value, onDone } = this.args;
    const { custName, certificateNo } = this.identity;
    const { applySerialNo = "" } = await UserCenterApi.verifyIdentity(custName, certificateNo, value, flow);
    pushPage("SetNewPhonePage", { identitySerialNo: applySerialNo, onDone });
  }

  private async findCards(): Promise<void> {
    const { mobile, value, onDone } = this.args;
    const owner = { ...this.identity, mobile };
    const { bankCards: cards = [] } = await UserCenterApi.listIdentityCards({ ...owner, applySerialNo: value });
    if (cards.length > 0) pushPage("VerifyBankCardPage", { cards, ...owner, onDone });
    else showToast("未查询到此账户绑定银行卡,请联系客服");
  }

  private get identity() {
    return { custName: this.custName.text, certificateNo: this.certificateNo.text };
  }
}
