import type { BasicInfoFormVO } from "@/api/user/basicInfo";
import type { OpeningDraftVO } from "@/api/user/opening";
import { observed } from "@/core/observed";
import type { JsonObject } from "@/core/record";
import type { FormRule } from "@/ui_kit/forms/FormCheck";
import { emailField } from "@/ui_kit/forms/fields";
import { InputField } from "@/ui_kit/forms/InputField";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { idNumberCharacters } from "@/ui_kit/forms/inputFilters";
import { nameOfCode } from "@/ui_kit/pickers/codeTable";
import { occupationCodeTable } from "@/ui_kit/pickers/occupations";
import { taxIdentityOf } from "../../forms/taxIdentities";
import { birthdayOf } from "../idCard/cardDays";
import { genderName, nationalityName } from "../idCard/codeNames";

const EMAIL = /^\w+([-.]\w+)*@\w+([.-]\w+)*\.\w{2,6}$/;
const IDENTITY_NUMBER = /^\d{17}[\dX]$/i;

export type AnswerRow =
  | "custName"
  | "nationality"
  | "expireDate"
  | "certificateNo"
  | "address"
  | "gender"
  | "email"
  | "occupation"
  | "contactAddress"
  | "credit"
  | "controller";

type Contact = Pick<OpeningDraftVO, "contactAddress" | "province" | "city" | "county" | "street">;

/** The groups of questions for which `openForm` opens a page. */
export type Section = "controller" | "beneficiary" | "credit" | "tax";

/** The answers of a user who opens a fund account. The first values come from the draft. */
export class OpeningAnswers {
  readonly custName: InputField;
  readonly gender: InputField;
  readonly nationality: InputField;
  readonly certificateNo: InputField;
  readonly expireDate: InputField;
  readonly address: InputField;
  readonly email: InputField;
  occupation: string;
  contact: Contact;
  controller: BasicInfoFormVO;
  beneficiary: BasicInfoFormVO;
  credit: BasicInfoFormVO;
  tax: BasicInfoFormVO;

  constructor(private readonly draft: OpeningDraftVO) {
    this.custName = new InputField({ text: draft.custName });
    this.gender = new InputField({ text: genderName(draft.gender) });
    this.nationality = new InputField({ text: nationalityName(draft.nationality) });
    this.certificateNo = new InputField({ text: draft.certificateNo, maxLength: 18, filters: [idNumberCharacters] });
    this.expireDate = new InputField({ text: draft.expireDate });
    this.address = new InputField({ text: draft.address, maxLength: 100 });
    this.email = emailField({ text: draft.email });
    this.occupation = nameOfCode(occupationCodeTable, draft.vocationCode);
    this.contact = draft.contactAddress === draft.address ? { ...draft, contactAddress: undefined } : draft;
    this.controller = this.beneficiary = this.credit = this.tax = draft;
    observed(this);
  }

  get controllerName(): string {
    return this.controller.actualCtrlSelf === false ? (this.controller.actualCtrlName ?? "") : "本人";
  }

  get beneficiaryName(): string {
    return this.beneficiary.beneficiarySelf === false ? (this.beneficiary.beneficiaryName ?? "") : "本人";
  }

  get creditRecord(): string {
    return this.credit.badCreditRecord ? (this.credit.creditRecord ?? "是") : "否";
  }

  get taxesName(): string {
    return taxIdentityOf(this.tax).taxesName;
  }

  /** The address on the identity card, until the user gives another one. */
  get contactAddress(): string {
    return this.contact.contactAddress || this.address.text;
  }

  get rules(): FormRule<AnswerRow>[] {
    const isEmpty = (text: string) => InputRules.withoutBlanks(text) === "";
    return [
      [isEmpty(this.custName.text), "custName", "请输入证件姓名"],
      [isEmpty(this.nationality.text), "nationality", "请输入证件国籍"],
      [isEmpty(this.expireDate.text), "expireDate", "请输入证件有效期"],
      [isEmpty(this.certificateNo.text), "certificateNo", "请输入证件号码"],
      [!IDENTITY_NUMBER.test(this.certificateNo.text), "certificateNo", "请输入正确的证件号码"],
      [isEmpty(this.address.text), "address", "请输入证件地址"],
      [InputRules.withoutBlanks(this.address.text).length < 8, "address", "证件地址长度不能小于8位"],
      [isEmpty(this.gender.text), "gender", "请选择证件性别"],
      [this.email.text !== "" && !EMAIL.test(this.email.text), "email", "请输入正确的邮箱地址"],
      [this.occupation === "", "occupation", "请输入您的职业"],
      [isEmpty(this.contactAddress), "contactAddress", "请输入您的联系地址(经常居住地)"],
      [isEmpty(this.creditRecord), "credit", "请确认您的个人诚信信息"],
      [this.controllerName === "", "controller", "请输入非本人账户控制人姓名"],
    ];
  }

  /** All answers as the back-end expects them. Some may still be missing. */
  get data(): JsonObject {
    const { draft, contact } = this;
    return {
      actualCtrlType: "1",
      certificateType: "0",
      nationality: "CN",
      ...(this.email.text !== "" && { email: this.email.text }),
      vocationCode: occupationCodeTable.get(this.occupation) ?? "",
      contactAddress: this.contactAddress,
      province: contact.province ?? "",
      city: contact.city ?? "",
      county: contact.county ?? "",
      street: contact.street ?? "",
      creditRecord: this.credit.badCreditRecord ? this.creditRecord : "诚信记录良好",
      badCreditRecord: this.credit.badCreditRecord === true,
      taxesType: taxIdentityOf(this.tax).taxesType,
      taxesPlace: this.tax.taxesPlace ?? "",
      taxesNo: this.tax.taxesNo ?? "",
      birthCountry: this.tax.birthCountry ?? "",
      idCardBackPath: draft.idCardBackPath ?? "",
      idCardFrontPath: draft.idCardFrontPath ?? "",
      custName: this.custName.text,
      expireDate: this.expireDate.text,
      certificateNo: this.certificateNo.text.toUpperCase(),
      gender: this.gender.text && (this.gender.text === "女" ? "0" : "1"),
      birthday: this.birthday,
      address: this.address.text,
      ...this.controllerData,
      ...this.beneficiaryData,
    };
  }

  /** The birthday on the identity card, or the birthday in the card's number if the user has corrected the number. */
  private get birthday(): string {
    const { birthday, certificateNo } = this.draft;
    const isCardsOwn = this.certificateNo.text === certificateNo;
    return (isCardsOwn && birthday) || birthdayOf(this.certificateNo.text);
  }

  private get controllerData(): JsonObject {
    const { controller } = this;
    const isSelf = controller.actualCtrlSelf !== false;
    return {
      selfControll: isSelf,
      actualCtrlSelf: isSelf,
      ...(isSelf
        ? { actualCtrlIdType: "0" }
        : {
            actualCtrlName: this.controllerName,
            actualCtrlIdType: controller.actualCtrlIdType ?? null,
            actualCtrlAddr: controller.actualCtrlAddr ?? null,
            actualCtrlDate: controller.actualCtrlDate ?? null,
            actualCtrlIdNo: controller.actualCtrlIdNo ?? null,
            actualCtrlTelNo: controller.actualCtrlTelNo ?? null,
          }),
    };
  }

  private get beneficiaryData(): JsonObject {
    const { beneficiary } = this;
    if (beneficiary.beneficiarySelf !== false) return { beneficiarySelf: true };
    const address = beneficiary.beneficiaryAddr ?? null;
    return {
      beneficiarySelf: false,
      beneficiaryType: "1",
      beneficiaryIdType: beneficiary.beneficiaryIdType ?? null,
      beneficiaryName: beneficiary.beneficiaryName ?? null,
      beneficiaryDate: beneficiary.beneficiaryDate ?? null,
      beneficiaryIdNo: beneficiary.beneficiaryIdNo ?? null,
      // The back-end expects the address under both names.
      beneficiaryAddr: address,
      beneficiaryAddress: address,
    };
  }
}
