/*
 * Keeps the answers about one person, from the record passed in to the result with which the page
 * closes. `kind.read` turns the record into a person, or into `undefined` if it is the user, and
 * `kind.write` does the reverse on submission. In between, the pickers fill in the ID type and the
 * expiry date. The rules are checked only when the person is somebody else.
 */
import type { BasicInfoFormVO } from "@/api/user/basicInfo";
import { observed } from "@/core/observed";
import { FormCheck, type FormRule } from "@/ui_kit/forms/FormCheck";
import { addressField, certificateField, mobileField } from "@/ui_kit/forms/fields";
import { InputField } from "@/ui_kit/forms/InputField";
import { InputRules } from "@/ui_kit/forms/InputRules";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { showCertificateTypePicker } from "@/ui_kit/pickers/actionSheets";
import { nameOfCode } from "@/ui_kit/pickers/codeTable";
import { textPickerItems } from "@/ui_kit/pickers/pickerItems";
import { certificateTypes } from "./certificateTypes";
import { showExpiryPicker } from "./expiryPicker";
import type { PersonFormResult, PersonKind } from "./personKinds";

/**
 * Not anchored, so one such character anywhere in the address is enough.
 */
const CHINESE = /[\u4e00-\u9fa5]/;
const DIGIT = /\d/;

type Row = "name" | "mobile" | "idType" | "idNo" | "expiry" | "address";

/** The answers about the person who controls the fund account or benefits from it: the user, or somebody else. */
export class PersonFormState {
  isSelf: boolean;
  readonly name: InputField;
  readonly mobile: InputField;
  /** A name from `certificateTypes`, not its code. */
  idType: string;
  readonly idNo: InputField;
  /**
   * Eight digits such as "20360630" once chosen on the sheet. Until then, whatever the record
   * contains.
   */
  expiry: string;
  readonly address: InputField;
  readonly check = new FormCheck<Row>(() => this.rules);

  constructor(
    private readonly page: PageHandle<PersonFormResult>,
    private readonly kind: PersonKind,
    record: BasicInfoFormVO = {},
  ) {
    const person = kind.read(record);
    this.isSelf = person === undefined;
    this.name = new InputField({ text: person?.name, maxLength: 15 });
    this.mobile = mobileField({ text: person?.mobile });
    // A code that isn't in the table, such as "4", gives an empty name, so the user has to choose
    // a type again.
    this.idType = nameOfCode(certificateTypes, person?.idType);
    this.idNo = certificateField({ text: person?.idNo, maxLength: 18 });
    this.expiry = person?.expiry ?? "";
    this.address = addressField({ text: person?.address, maxLength: 40 });
    observed(this);
  }

  /**
   * Choosing 本人 deletes the details, so a change back to 非本人 shows an empty form.
   */
  choose(isSelf: boolean): void {
    this.isSelf = isSelf;
    if (!isSelf) return;
    for (const field of [this.name, this.mobile, this.idNo, this.address]) field.setText("");
    this.idType = this.expiry = "";
  }

  chooseIdType(): void {
    showCertificateTypePicker(textPickerItems([...certificateTypes.keys()], this.idType), (idType) => {
      this.idType = idType;
      // Moves on to the next input, unless it has been filled in already.
      if (this.idNo.text === "") this.idNo.focus();
    });
  }

  chooseExpiry(): void {
    showExpiryPicker(this.expiry, (expiry) => {
      this.expiry = expiry;
      if (this.address.text === "") this.address.focus();
    });
  }

  submit(): void {
    // The user's own details aren't asked for, so the rules are skipped here.
    if (this.isSelf) this.page.close(this.kind.write(undefined));
    else if (this.check.passes()) {
      // The type goes back from its name to its code, for example from "台胞证" to "A".
      this.page.close(
        this.kind.write({
          name: this.name.text,
          mobile: this.mobile.text,
          idType: certificateTypes.get(this.idType),
          idNo: this.idNo.text,
          expiry: this.expiry,
          address: this.address.text,
        }),
      );
    }
  }

  /**
   * If several rules fail, the first one supplies the message, so the order matters. It isn't the
   * order on the screen: the ID type comes before the name.
   */
  private get rules(): FormRule<Row>[] {
    const { role, mobileHint } = this.kind;
    // Both rules for the mobile number depend on this. Without the row on the screen, the user
    // couldn't mend them.
    const asksForMobile = mobileHint !== undefined;
    const address = this.address.text;
    // The address rules go from coarse to fine: an empty address fails the first, one of four
    // characters the second, and "12345" is long enough but fails the third.
    return [
      [this.idType === "", "idType", `请输入${role}证件类型`],
      [InputRules.withoutBlanks(this.name.text) === "", "name", `请输入${role}姓名`],
      [asksForMobile && this.mobile.text === "", "mobile", `请输入${role}手机号`],
      [asksForMobile && !InputRules.isMainlandMobile(this.mobile.text), "mobile", "请输入正确的手机号码"],
      [address === "", "address", `请输入${role}地址`],
      [address.length < 5, "address", "输入地址最少为5个汉字!"],
      [!CHINESE.test(address), "address", "输入内容异常,请确认您输入的地址格式是否正确!"],
      // Looks for a digit, because some records contain the row's label in place of a date.
      [!DIGIT.test(this.expiry), "expiry", `请输入${role}证件有效期`],
      [this.idNo.text === "", "idNo", `请输入${role}证件号码`],
    ];
  }
}
