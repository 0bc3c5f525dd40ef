/*
 * Keeps the contact address while the user edits it. The area comes in as codes, is held as row
 * indexes and goes out as names and codes, so nothing is known about it until the provinces are
 * loaded. `start` loads them in advance, and `chooseArea` does so if they are still missing.
 * `save` closes the page once both parts are present and the street passes the rules.
 */
import type { ContactAddress } from "@/api/user/basicInfo";
import type { ProvinceVO } from "@/api/user/dictionary";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { currentTime } from "@/core/time";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { FormCheck } from "@/ui_kit/forms/FormCheck";
import { addressField } from "@/ui_kit/forms/fields";
import type { InputField } from "@/ui_kit/forms/InputField";
import { InputRules } from "@/ui_kit/forms/InputRules";
import { submitForm } from "@/ui_kit/forms/submitForm";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";
import { type AreaRows, findAreaRows, placesAt, showAreaPicker } from "./areaPicker";
import type { ContactAddressArguments } from "./arguments";

export class PersonalUpdateAddressPageState {
  readonly street: InputField;
  /**
   * The length is that of the text which `withoutBlanks` leaves, so a street of eight characters
   * including a blank can still fail.
   */
  readonly check = new FormCheck(() => [
    [!/^[\u4e00-\u9fa5]/.test(this.street.text), "street", "详细地址首字母应为汉字!"],
    [InputRules.withoutBlanks(this.street.text).length < 8, "street", "证件地址长度不能小于8位"],
  ]);
  readonly life = new Lifetime();
  private readonly provinces = new Loader<ProvinceVO[]>({ life: this.life, load: loadProvinces });
  /**
   * Indexes into `provinces.value`, without meaning apart from that list.
   */
  private chosenArea: AreaRows | undefined = undefined;

  constructor(
    private readonly page: PageHandle<ContactAddress>,
    private readonly args: ContactAddressArguments = {},
  ) {
    this.street = addressField({ text: args.street, maxLength: 30 });
    observed(this);
  }

  start(): void {
    // A failure isn't shown here, because `chooseArea` loads the areas again.
    this.provinces.renew();
  }

  /** The names of the province, city and county. Empty until an area is known or chosen. */
  get areaName(): string {
    // `placesAt` may find only some of the three places. Such an area counts as unknown, which
    // also keeps it from being saved, as `canSave` relies on this name.
    const { province, city, county } = this.places;
    const names = [province?.name, city?.name, county?.name];
    return names.every(Boolean) ? names.join(" ") : "";
  }

  get canSave(): boolean {
    return this.street.text !== "" && this.areaName !== "";
  }

  async chooseArea(): Promise<void> {
    if (this.provinces.value) return this.showPicker();
    await submitForm(
      async () => {
        // Noted before the request. After the `await`, it would be the time of the answer.
        const begun = currentTime();
        this.provinces.take(await loadProvinces(), begun);
        // Has to follow `take`, because the picker reads the list from the loader.
        this.showPicker();
      },
      (error) => showFailure(error, "请求网络失败，请稍后重试"),
    );
  }

  save(): void {
    // The rules look only at the street, so `canSave` is what stops an address without an area.
    if (!this.canSave || !this.check.passes()) return;
    const { province, city, county } = this.places;
    this.page.close({
      province: province?.name,
      city: city?.name,
      area: county?.name,
      provinceCode: province?.code ?? "",
      cityCode: city?.code ?? "",
      areaCode: county?.code ?? "",
      address: this.street.text,
    });
  }

  /** The chosen area. Until the user has chosen one, the area of the current address. */
  private get area(): AreaRows | undefined {
    const { province, city, area } = this.args;
    // Before the list is loaded, the search finds nothing and the area stays `undefined`.
    return this.chosenArea ?? findAreaRows(this.provinces.value ?? [], [province, city, area]);
  }

  private get places() {
    // Rows have to be known here: `placesAt` reads a missing row as 0, so an empty array would
    // stand for the very first county.
    return this.area ? placesAt(this.provinces.value ?? [], this.area) : {};
  }

  private showPicker(): void {
    // The user may have moved to another page during loading, and the sheet mustn't open over that
    // one.
    if (!this.page.isOnTop()) return;
    showAreaPicker(this.provinces.value ?? [], this.area, (area) => this.setArea(area));
  }

  private setArea(area: AreaRows): void {
    this.chosenArea = area;
  }
}

async function loadProvinces(): Promise<ProvinceVO[]> {
  const { provinces = [] } = await UserCenterApi.getAreaInfo();
  // An empty list counts as a failure. If the loader kept it, `chooseArea` would take it for
  // loaded, since `[]` is truthy, and open a picker without rows.
  if (provinces.length === 0) throw new Error("no areas");
  return provinces;
}
