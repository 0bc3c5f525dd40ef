import { UserCenterApi } from "@/api/user/UserCenterApi";
import { observed } from "@/core/observed";
import { showToast } from "@/ui_kit/dialog/toast";
import { mobileField } from "@/ui_kit/forms/fields";
import { InputField } from "@/ui_kit/forms/InputField";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { digitsOnly } from "@/ui_kit/forms/inputFilters";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { showBoundCardPicker } from "@/ui_kit/pickers/listSheets";
import { bankChannelPickerItems } from "@/ui_kit/pickers/pickerItems";

/** The user proves who they are by one of their bank cards, and may then set a new trade password. */
export class VerifyBankCardPageState {
  readonly cardNo = new InputField({ maxLength: 20, filters: [digitsOnly] });
  readonly bankMobile = mobileField();
  private chosenIndex = 0;

  constructor(private readonly args: PageArguments<"VerifyBankCardPage">) {
    observed(this);
  }

  get chosen() {
    return this.args.cards[this.chosenIndex];
  }

  get cardHint(): string {
    return `尾号${(this.chosen?.displayName ?? "").replace(/\D/g, "")}的完整银行卡号`;
  }

  get isComplete(): boolean {
    return this.cardNo.text !== "" && this.bankMobile.text !== "";
  }

  chooseCard(): void {
    showBoundCardPicker(bankChannelPickerItems(this.args.cards), (_, index) => this.choose(index));
  }

  choose(index: number): void {
    this.chosenIndex = index;
  }

  async submit(): Promise<void> {
    if (this.cardNo.text === "") return showToast("请输入正确的银行卡信息");
    if (!InputRules.isMainlandMobile(this.bankMobile.text)) return showToast("请输入正确的手机号信息");
    await submitForm(() => this.sendCode());
  }

  private async sendCode(): Promise<void> {
    const { custName, certificateNo, mobile: accountMobile, onDone } = this.args;
    const { bankSerial, capitalMode } = this.chosen ?? {};
    const owner = { certificateNo, custName, mobile: this.bankMobile.text };
    const card = { ...owner, bankCardNo: this.cardNo.text, bankSerial, capitalMode };
    const sent = await UserCenterApi.sendBankCardAuthCode({ ...card, resetPasswd: true });
    pushPage("SmsCodePage", {
      title: "实名认证银行卡验证码",
      purpose: "bankCardCheck",
      serialNo: sent.bankSerialNo,
      ...card,
      accountMobile,
      onDone,
    });
  }
}
