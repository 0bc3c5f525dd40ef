/*
 * Holds the answers of the credit record form and closes the page with them.
 */
import type { BasicInfoFormVO } from "@/api/user/basicInfo";
import { observed } from "@/core/observed";
import { FormCheck } from "@/ui_kit/forms/FormCheck";
import { InputField } from "@/ui_kit/forms/InputField";
import { InputRules } from "@/ui_kit/forms/InputRules";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";

export class CreditRecordFormPageState {
  isBad: boolean;
  readonly description: InputField;
  /**
   * A rule fails when its first element is true. The function reads `description` only when
   * called, because the constructor hasn't assigned the field yet at this point.
   */
  readonly check = new FormCheck(() => [
    [InputRules.withoutBlanks(this.description.text) === "", "description", "请输入具体诚信问题"],
  ]);

  constructor(
    private readonly page: PageHandle<BasicInfoFormVO>,
    { badCreditRecord = false, creditRecord }: BasicInfoFormVO = {},
  ) {
    this.isBad = badCreditRecord;
    // The text of a good record is dropped, or it would turn up as the description of a bad one.
    this.description = new InputField({ text: badCreditRecord ? creditRecord : "", maxLength: 120 });
    observed(this);
  }

  choose(isBad: boolean): void {
    this.isBad = isBad;
    // Choosing 是 again starts with an empty description.
    if (!isBad) this.description.setText("");
  }

  submit(): void {
    if (!this.isBad) this.page.close({ badCreditRecord: false, creditRecord: "诚信记录良好" });
    else if (this.check.passes()) {
      this.page.close({ badCreditRecord: true, creditRecord: this.description.text });
    }
  }
}
