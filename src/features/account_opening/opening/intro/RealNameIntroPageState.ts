import { makeAutoObservable } from "mobx";
import { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { ApiError, ReplyCode } from "@/core/net/envelope";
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
  /** Until the back-end has answered, nobody knows whether there is a draft. */
  private hasLooked = false;

  constructor(
    private readonly page: PageHandle,
    private readonly onDone: OpeningDone | undefined,
  ) {
    makeAutoObservable<RealNameIntroPageState, "draft" | "hasLooked" | "page" | "onDone">(this, {
      draft: false,
      hasLooked: false,
      page: false,
      onDone: false,
    });
  }

  start(): Promise<void> {
    // Who comes back from a later step has left answers there.
    this.page.onUncovered(() => {
      this.hasLooked = false;
    });
    return withLoading(() => this.findDraft());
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

  private async findDraft(): Promise<void> {
    this.draft = undefined;
    try {
      await this.loadDraft();
      this.hasLooked = true;
    } catch (error) {
      this.hasLooked = !(error instanceof ApiError && error.code === ReplyCode.noReply);
    }
  }

  private async loadDraft(): Promise<void> {
    const draft = await UserCenterApi.getOpeningDraft();
    // Without its pictures the identity card is asked for again, the other answers aren't.
    this.draft = { ...draft, historyIdCard: undefined };
    this.draft = (await UserCenterApi.getLatestIdOcr(draft)) ?? this.draft;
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
    await withLoading(() => UserCenterApi.saveOpeningDraft("")).catch(() => {});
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
