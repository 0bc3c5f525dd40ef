import { keepOpeningDraft } from "@/api/user/keepOpeningDraft";
import { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { needsCaptcha } from "@/core/net/Outcome";
import { observed } from "@/core/observed";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage, pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { OpeningDone } from "../arguments";
import { OpeningStage, openingStage } from "../openingStage";

export class RealNameIntroPageState {
  hasConsent = false;
  private draft: OpeningDraftVO | undefined = undefined;
  /** Whether `draft` is up to date. If it is `undefined` then, the back-end has no draft. */
  private hasLooked = false;

  constructor(
    private readonly page: PageHandle,
    private readonly onDone: OpeningDone | undefined,
  ) {
    observed(this);
  }

  start(): Promise<void> {
    // The later steps may have saved more answers, so the draft has to be loaded again.
    this.page.onUncovered(() => {
      this.hasLooked = false;
    });
    // A failure isn't shown here, because `submit` loads the draft again.
    return withLoading(() => this.findDraft()).catch(() => {});
  }

  toggleConsent(): void {
    this.hasConsent = !this.hasConsent;
  }

  async submit(): Promise<void> {
    if (!this.hasConsent) return showToast("请阅读并同意岚石用户服务协议");
    await submitForm(async () => {
      if (!this.hasLooked) await this.findDraft();
      if (openingStage(this.draft) === OpeningStage.idCard) this.openIdCard();
      else this.offerToContinue();
    });
  }

  /**
   * Loads the saved draft. Rejects if that fails, because the user would overwrite the draft by continuing without it.
   */
  private async findDraft(): Promise<void> {
    const draft = await UserCenterApi.getOpeningDraft();
    this.draft = draft && (await withLatestCard(draft));
    this.hasLooked = true;
  }

  private offerToContinue(): void {
    showAlertDialog("系统检测到您已经填写过部分认证信息,您可以选择重新填写认证信息或继续补全剩余信息。", {
      leftText: "重新填写",
      rightText: "继续补全",
      onLeft: () => this.forgetDraft(),
      onRight: () => this.continue(),
    });
  }

  private async forgetDraft(): Promise<void> {
    this.draft = undefined;
    await withLoading(() => keepOpeningDraft(""));
    this.openIdCard();
  }

  private openIdCard(): void {
    pushPage("IdCardUploadPage", { draft: this.draft, onDone: this.onDone });
  }

  private continue(): void {
    const { draft = {}, onDone } = this;
    if (openingStage(draft) === OpeningStage.bankCard) {
      pushReplacementPage("OpeningBankCardPage", { params: OpeningDraftVO.write(draft), onDone, isResumed: true });
    } else pushReplacementPage("OpeningPersonalInfoPage", { draft, onDone, isResumed: true });
  }
}

/**
 * Completes the draft with the identity card that the user uploaded last. If some data of the card are missing, the
 * user has to upload it again, but keeps the other answers.
 */
async function withLatestCard(draft: OpeningDraftVO): Promise<OpeningDraftVO> {
  const withoutCard = { ...draft, historyIdCard: undefined };
  try {
    return (await UserCenterApi.getLatestIdOcr(draft)) ?? withoutCard;
  } catch (error) {
    if (needsCaptcha(error) || (error instanceof ApiError && error.code === ReplyCode.noReply)) throw error;
    return withoutCard;
  }
}
