/*
 * Holds the answers about the user's tax residency. Countries are kept by name, as the rows show
 * them: the constructor looks the names up by code, and `submit` turns them back into codes. The
 * details are checked and returned only if the chosen identity requires them.
 */
import type { BasicInfoFormVO } from "@/api/user/basicInfo";
import { observed } from "@/core/observed";
import { FormCheck } from "@/ui_kit/forms/FormCheck";
import { addressField } from "@/ui_kit/forms/fields";
import type { InputField } from "@/ui_kit/forms/InputField";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { showCertificateTypePicker } from "@/ui_kit/pickers/actionSheets";
import { nameOfCode } from "@/ui_kit/pickers/codeTable";
import { nationalityCodeTable, nationalityPickerItems } from "./nationalities";
import { type TaxIdentity, taxIdentities, taxIdentityOf } from "./taxIdentities";

export class TaxResidencyFormPageState {
  identity: TaxIdentity;
  /** The name of a country or region, not its code. */
  country: string;
  birthplace: string;
  readonly taxNo: InputField;
  readonly check = new FormCheck(() => [
    [this.country === "", "country", "税收居民国(地区)不能为空"],
    [this.birthplace === "", "birthplace", "税收居民国(地区)详细地址不能为空"],
    [this.taxNo.text === "", "taxNo", "税收居民国(地区)纳税识别号不能为空"],
  ]);

  constructor(
    private readonly page: PageHandle<BasicInfoFormVO>,
    private readonly record: BasicInfoFormVO = {},
  ) {
    // The birthplace's code is trimmed before the lookup, so " GB " is found. The code in
    // `taxesPlace` is looked up as it stands: " US" gives an empty name, and the user has to
    // choose the country again.
    this.identity = taxIdentityOf(record);
    this.country = nameOfCode(nationalityCodeTable, record.taxesPlace);
    this.birthplace = nameOfCode(nationalityCodeTable, record.birthCountry?.trim());
    this.taxNo = addressField({ text: record.taxesNo, maxLength: 25 });
    observed(this);
  }

  /** Whether the user has to give details. Not needed if they pay taxes only in China. */
  get asksForDetails(): boolean {
    // Compares by reference with the table's first element.
    return this.identity !== taxIdentities[0];
  }

  /**
   * The details are kept, so they are still there if the user switches to the first identity and
   * back. `submit` leaves them out for the first one.
   */
  choose(identity: TaxIdentity): void {
    this.identity = identity;
  }

  chooseCountry(): void {
    const title = "请选择税收居民所在国家(地区)";
    // With a title of its own, the picker for certificate types serves for countries too.
    showCertificateTypePicker(nationalityPickerItems(this.country), (name) => this.setCountry(name), { title });
  }

  chooseBirthplace(): void {
    const title = "请选择税收居民(地区)出生所在地";
    showCertificateTypePicker(nationalityPickerItems(this.birthplace), (name) => this.setBirthplace(name), { title });
  }

  submit(): void {
    if (!this.asksForDetails) this.page.close({ ...this.identity });
    else if (this.check.passes()) {
      // `taxesInfoId` is handed on from the record, or is empty if the record has none.
      this.page.close({
        ...this.identity,
        taxesPlace: nationalityCodeTable.get(this.country),
        taxesNo: this.taxNo.text,
        birthCountry: nationalityCodeTable.get(this.birthplace),
        taxesInfoId: this.record.taxesInfoId ?? "",
      });
    }
  }

  private setCountry(name: string): void {
    this.country = name;
  }

  private setBirthplace(name: string): void {
    this.birthplace = name;
    // The tax number is the next row and is typed, so it gets the focus if it is empty. After the
    // country comes another choice, so `setCountry` has no such step.
    if (this.taxNo.text === "") this.taxNo.focus();
  }
}
