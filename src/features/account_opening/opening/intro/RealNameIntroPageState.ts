import { makeAutoObservable } from "mobx";
import { OpeningDraftVO } from "@/api/user/opening";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage, pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { OpeningDone } from "../arguments";
import { OpeningStage, openingStage } from "../openingStage";

export class RealNameIntroPageState {
  hasConsent = false;
  private draft: OpeningDraftVO | undefined = undefined;
  /** Until the back-end has answered, nobody knows whether there is a draft. */
  private hasLooked = false;

  constructor(private readonly onDone: OpeningDone | undefined) {
    makeAutoObservable<RealNameIntroPageState, "draft" | "hasLooked" | "onDone">(this, {
      draft: false,
      hasLooked: false,
      onDone: false,
    });
  }

  start(): Promise<void> {
    return this.findDraft();
  }

  toggleConsent(): void {
    this.hasConsent = !this.hasConsent;
  }

  async submit(): Promise<void> {
    if (!this.hasConsent) return showToast("请阅读并同意岚石用户服务协议");
    if (!this.hasLooked) await this.findDraft();
    if (openingStage(this.draft) === OpeningStage.idCard) this.beginAnew();
    else this.offerToContinue();
  }

  private async findDraft(): Promise<void> {
    try {
      this.draft = await withLoading(async () => UserCenterApi.getLatestIdOcr(await UserCenterApi.getOpeningDraft()));
      this.hasLooked = true;
    } catch (error) {
      this.hasLooked = !(error instanceof ApiError && error.code === ReplyCode.noReply);
    }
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
    this.beginAnew();
  }

  private beginAnew(): void {
    pushPage("IdCardUploadPage", { onDone: this.onDone });
  }

  private continue(): void {
    const { draft = {}, onDone } = this;
    if (openingStage(draft) === OpeningStage.bankCard) {
      pushReplacementPage("OpeningBankCardPage", { params: OpeningDraftVO.write(draft), onDone, isResumed: true });
    } else pushReplacementPage("OpeningPersonalInfoPage", { draft, onDone, isResumed: true });
  }
}
