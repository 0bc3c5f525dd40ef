import type { ContactAddress } from "@/api/user/basicInfo";
import type { ProvinceVO } from "@/api/user/dictionary";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { observed } from "@/core/observed";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { FormCheck } from "@/ui_kit/forms/FormCheck";
import { addressField } from "@/ui_kit/forms/fields";
import type { InputField } from "@/ui_kit/forms/InputField";
import { InputRules } from "@/ui_kit/forms/InputRules";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { type AreaRows, findAreaRows, placesAt, showAreaPicker } from "./areaPicker";
import type { ContactAddressArguments } from "./arguments";

export class PersonalUpdateAddressPageState {
  readonly street: InputField;
  readonly check = new FormCheck(() => [
    [!/^[\u4e00-\u9fa5]/.test(this.street.text), "street", "详细地址首字母应为汉字!"],
    [InputRules.withoutBlanks(this.street.text).length < 8, "street", "证件地址长度不能小于8位"],
  ]);
  private provinces: ProvinceVO[] = [];
  private area: AreaRows | undefined = undefined;
  private loading: Promise<void> | undefined;

  constructor(
    private readonly page: PageHandle<ContactAddress>,
    private readonly args: ContactAddressArguments = {},
  ) {
    this.street = addressField({ text: args.street, maxLength: 30 });
    observed(this);
  }

  start(): void {
    // A failure is told when the user wants to choose.
    this.loadAreaTree().catch(() => {});
  }

  /** The chosen province, city and county, or "". */
  get areaName(): string {
    const { province, city, county } = this.places;
    const names = [province?.name, city?.name, county?.name];
    return names.every(Boolean) ? names.join(" ") : "";
  }

  get canSave(): boolean {
    return this.street.text !== "" && this.areaName !== "";
  }

  async chooseArea(): Promise<void> {
    try {
      if (this.provinces.length === 0) await withLoading(() => this.loadAreaTree());
    } catch (error) {
      showFailure(error, "请求网络失败，请稍后重试");
      return;
    }
    if (this.page.isOnTop()) showAreaPicker(this.provinces, this.area, (area) => this.setArea(area));
  }

  save(): void {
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

  private get places() {
    return this.area ? placesAt(this.provinces, this.area) : {};
  }

  private setArea(area: AreaRows | undefined): void {
    this.area = area;
  }

  private loadAreaTree(): Promise<void> {
    this.loading ??= this.requestAreaTree().finally(() => {
      this.loading = undefined;
    });
    return this.loading;
  }

  private async requestAreaTree(): Promise<void> {
    const { provinces = [] } = await UserCenterApi.getAreaInfo();
    if (provinces.length === 0) throw new Error("no areas");
    this.takeAreaTree(provinces);
  }

  private takeAreaTree(provinces: ProvinceVO[]): void {
    const { province, city, area } = this.args;
    this.provinces = provinces;
    this.area = findAreaRows(provinces, [province, city, area]);
  }
}
