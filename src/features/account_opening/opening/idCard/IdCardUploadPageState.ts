import { IdCardInfoVO } from "@/api/upload/UploadApi";
import { keepOpeningDraft } from "@/api/user/keepOpeningDraft";
import type { OpeningDraftVO } from "@/api/user/opening";
import type { ClientBindInfoVO } from "@/api/user/registration";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { continueWithExistingAccount } from "@/features/verification";
import { showAlertDialog, toastFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { AppColors } from "@/ui_kit/theme/AppColors";
import type { IdCardUploadArguments } from "../arguments";
import { IdCardCapture } from "./IdCardCapture";

/** The first step to a new fund account, in which the user captures their identity card. */
export class IdCardUploadPageState {
  readonly card: IdCardCapture;
  private readonly onDone: IdCardUploadArguments["onDone"];
  /** The answers that the user has already given. Newer data from the identity card replace them. */
  private kept: OpeningDraftVO = {};

  constructor(
    private readonly page: PageHandle,
    { draft, onDone }: IdCardUploadArguments = {},
  ) {
    this.card = new IdCardCapture({
      page,
      beginsAnewWithScan: true,
      onUnrecognised: (message) => this.offerManualEntry(message),
    });
    this.onDone = onDone;
    if (!draft) return;
    this.kept = draft;
    if (!draft.historyIdCard) return;
    this.card.portrait.restore(draft.idCardFrontPath);
    this.card.emblem.restore(draft.idCardBackPath);
  }

  start(): void {
    this.card.start();
  }

  async submit(): Promise<void> {
    if (!this.card.isComplete) return showToast("证件信息不完整");
    await submitForm(() => this.identify(), toastFailure);
  }

  private async identify(): Promise<void> {
    if (await continueWithExistingAccount(this.onDone)) return;
    const { draft } = this;
    const client = await UserCenterApi.getFundClientInfo(draft.certificateNo ?? "");
    if (client.bindable) this.offerLinking(client, draft);
    else await this.saveAndContinue(draft);
  }

  /** Keeps the answers from the next page, where the user may have corrected the data from the card. */
  private takeAnswers(answers: OpeningDraftVO): void {
    this.kept = answers;
    this.card.portrait.texts = this.card.emblem.texts = undefined;
  }

  private get draft(): OpeningDraftVO {
    const { kept } = this;
    const { portrait, emblem } = this.card;
    const livesAsOnCard = kept.contactAddress !== undefined && kept.contactAddress === kept.address;
    return {
      ...kept,
      nationality: "CN",
      ...portrait.texts,
      ...(livesAsOnCard && { contactAddress: portrait.texts?.address ?? kept.address }),
      ...(emblem.texts && { ...emblem.texts, historyIdCard: true }),
      idCardFrontPath: portrait.address,
      idCardBackPath: emblem.address,
    };
  }

  /** Shows why the card can't be read, and offers to type its data on the next page. */
  private offerManualEntry(message: string): void {
    showAlertDialog(message, {
      title: "操作提示",
      leftText: "再试一次",
      rightText: "手动录入",
      onRight: () => submitForm(() => this.saveAndContinue(this.draft)),
    });
  }

  /** Offers to link the fund account that the user already has, in place of opening another one. */
  private offerLinking({ mobile, bankCardAuthed }: ClientBindInfoVO, draft: OpeningDraftVO): void {
    if (!mobile) {
      showToast("未找到绑定证件关联手机号码");
      return;
    }
    showAlertDialog("检测到该证件已在岚石实名认证，是否与现有的登录手机号绑定?", {
      leftText: "立即绑定",
      singleColor: AppColors.brandRed,
      onLeft: () => {
        const { certificateNo = "", custName } = draft;
        if (bankCardAuthed) {
          pushPage("LinkFundAccountPage", {
            gateMode: false,
            title: "请检查绑定信息",
            mobile,
            certificate: certificateNo,
            custName,
          });
        } else {
          pushPage("PersonalCardAuthInfoPage", {
            idCard: IdCardInfoVO.read(draft),
            onDone: this.onDone,
            source: "BankCardScanPage",
          });
        }
      },
    });
  }

  /** Saves the draft, in case the user continues on another day, and opens the next page even if saving fails. */
  private async saveAndContinue(draft: OpeningDraftVO): Promise<void> {
    // Another user may have logged in during the earlier requests.
    if (this.page.isSomebodyElses()) return;
    await keepOpeningDraft(JSON.stringify(draft));
    pushPage("OpeningPersonalInfoPage", {
      draft,
      onDone: this.onDone,
      isResumed: false,
      onLeave: (answers) => this.takeAnswers(answers),
    });
  }
}
