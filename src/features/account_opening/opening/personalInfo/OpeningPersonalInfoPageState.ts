import { reaction } from "mobx";
import { Keyboard } from "react-native";
import type { OpeningDraftVO } from "@/api/user/opening";
import { LoginStateEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { FormCheck } from "@/ui_kit/forms/FormCheck";
import { pushPage, pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { showActionSheetPicker } from "@/ui_kit/pickers/actionSheets";
import { showIndustryPicker } from "@/ui_kit/pickers/listSheets";
import { occupationCodeTable } from "@/ui_kit/pickers/occupations";
import { textPickerItems } from "@/ui_kit/pickers/pickerItems";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { showExpiryPicker } from "../../forms/expiryPicker";
import type { OpeningPersonalInfoArguments } from "../arguments";
import { LONG_TERM } from "../idCard/cardDays";
import { DraftKeeper, withAnswers } from "./DraftKeeper";
import { OpeningAnswers, type Section } from "./OpeningAnswers";

const forms = {
  controller: "AccountControllerFormPage",
  beneficiary: "BeneficiaryFormPage",
  credit: "CreditRecordFormPage",
  tax: "TaxResidencyFormPage",
} as const;

export class OpeningPersonalInfoPageState {
  readonly answers: OpeningAnswers;
  readonly check = new FormCheck(() => this.answers.rules);
  readonly life = new Lifetime();
  private readonly keeper: DraftKeeper;

  constructor(
    private readonly page: PageHandle,
    private readonly args: OpeningPersonalInfoArguments,
  ) {
    this.answers = new OpeningAnswers(args.draft);
    this.keeper = new DraftKeeper(page, args.draft);
    observed(this);
  }

  start(): void {
    this.life.add(() => {
      this.keeper.flush();
      this.args.onLeave?.(this.draft);
    });
    this.life.on(LoginStateEvent, ({ name }) => name === "user_logon" && this.keeper.loggedIn());
    this.life.add(
      reaction(
        () => this.answers.data,
        (data) => this.keeper.keepSoon(data),
      ),
    );
  }

  /** Whether 下一步 is enabled. A user who comes from the identity card has to choose an occupation first. */
  get nextEnabled(): boolean {
    return this.args.isResumed || this.answers.occupation !== "";
  }

  returnToIdCard(): void {
    if (this.args.isResumed) pushReplacementPage("IdCardUploadPage", { draft: this.draft, onDone: this.args.onDone });
    else this.page.close();
  }

  chooseGender(): void {
    const { gender } = this.answers;
    showActionSheetPicker("", textPickerItems(["男", "女"], gender.text), (text) => gender.setText(text));
  }

  chooseExpiry(): void {
    const { expireDate } = this.answers;
    const chosen = expireDate.text && (expireDate.text === LONG_TERM ? "长期" : "非长期");
    showActionSheetPicker("", textPickerItems(["长期", "非长期"], chosen), (text) => {
      if (text === "长期") expireDate.setText(LONG_TERM);
      else showExpiryPicker(expireDate.text, (day) => expireDate.setText(day));
    });
  }

  chooseOccupation(): void {
    const { answers } = this;
    const items = textPickerItems([...occupationCodeTable.keys()], answers.occupation);
    showIndustryPicker(items, (occupation) => {
      answers.occupation = occupation;
    });
  }

  async openForm(section: Section): Promise<void> {
    const answer = await pushPage(forms[section], this.answers[section]);
    if (answer) this.answers[section] = answer;
  }

  async editContactAddress(): Promise<void> {
    const { province, city, county, street } = this.answers.contact;
    const given = await pushPage("PersonalUpdateAddressPage", { province, city, area: county, street });
    if (!given) return;
    this.answers.contact = {
      contactAddress: [given.province, given.city, given.area, given.address].join(" "),
      province: given.provinceCode,
      city: given.cityCode,
      county: given.areaCode,
      street: given.address,
    };
  }

  explainContactAddress(): void {
    showAlertDialog("此处联系地址（经常居住地）信息请以您的实际联系地址（经常居住地）信息为准。", {
      leftText: "我知道了",
      singleColor: AppColors.brandRed,
    });
  }

  submit(): void {
    Keyboard.dismiss();
    if (!this.check.passes()) return;
    if (this.answers.email.text === "") this.offerEmail();
    else this.saveAndContinue();
  }

  private get draft(): OpeningDraftVO {
    return withAnswers(this.args.draft, this.answers.data);
  }

  private offerEmail(): void {
    showAlertDialog("邮箱未填写，将无法接收对账单信息", {
      title: "提示",
      leftText: "继续填写",
      onLeft: () => this.saveAndContinue(),
      rightText: "补全邮箱",
      onRight: () => this.answers.email.focus(),
    });
  }

  private saveAndContinue(): void {
    const params = { ...this.answers.data, historyIdCard: true, historyUserBasicsInfo: true };
    this.keeper.keep(params);
    pushPage("OpeningBankCardPage", { params, onDone: this.args.onDone, isResumed: false });
  }
}
