import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { showToast } from "@/ui_kit/dialog/toast";
import { FormCheck } from "@/ui_kit/forms/FormCheck";
import { InputField } from "@/ui_kit/forms/InputField";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { closeDownTo, pushPage } from "@/ui_kit/navigation/navigation";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { genderName, nationalityName } from "./codeNames";

type Row = "custName" | "gender" | "nationality" | "certificateNo" | "expireDate" | "address";

/** The user checks the data from the identity card, then submits them or goes on to a bank card. */
export class PersonalCardAuthInfoPageState {
  readonly fields: Record<Row, InputField>;
  readonly check = new FormCheck<Row>(() => [
    [this.isMissing("custName"), "custName", "请输入证件姓名"],
    [this.isMissing("nationality"), "nationality", "请输入证件国籍"],
    [this.isMissing("expireDate"), "expireDate", "请输入证件有效期"],
    [this.isMissing("certificateNo"), "certificateNo", "请输入证件号码"],
    [this.isMissing("address"), "address", "请输入证件地址"],
  ]);

  constructor(private readonly args: PageArguments<"PersonalCardAuthInfoPage">) {
    const { custName, gender, nationality, certificateNo, expireDate, address } = args.idCard;
    const field = (text: string | undefined) => new InputField({ text });
    this.fields = {
      custName: field(custName),
      gender: field(genderName(gender)),
      nationality: field(nationalityName(nationality)),
      certificateNo: field(certificateNo),
      expireDate: field(expireDate),
      address: field(address),
    };
  }

  /** Whether the user enters a bank card next, to link a fund account that was opened elsewhere. */
  get leadsToBankCard(): boolean {
    return this.args.source === "BankCardScanPage";
  }

  async submit(): Promise<void> {
    if (!this.check.passes()) return;
    if (this.leadsToBankCard) this.goOnToBankCard();
    else await submitForm(() => this.update());
  }

  private goOnToBankCard(): void {
    const { certificateNo, custName } = this.identity;
    pushPage("OpeningBankCardPage", {
      params: { certificateNo, custName, jumpType: "4" },
      onDone: this.args.onDone,
      isResumed: false,
    });
  }

  private async update(): Promise<void> {
    const { idCardFrontPath, idCardBackPath, expireDate, gender, birthday, address } = this.args.idCard;
    await UserCenterApi.updateIdCardInfo({
      idCardFrontPath,
      idCardBackPath,
      expireDate,
      gender,
      birthday,
      address,
      ...this.identity,
    });
    showToast("信息更新成功");
    refreshUserInfo({ isChanged: true });
    if (this.args.onDone) this.args.onDone(true);
    else {
      closeDownTo("HomePage");
      pushPage("PersonalUserInformationPage");
    }
  }

  /** The user can correct only the name, because a rare character in it may have been misread. */
  private get identity() {
    const { certificateNo = "" } = this.args.idCard;
    return { custName: this.fields.custName.text, certificateNo: certificateNo.toUpperCase() };
  }

  private isMissing(row: Row): boolean {
    return InputRules.withoutBlanks(this.fields[row].text) === "";
  }
}
