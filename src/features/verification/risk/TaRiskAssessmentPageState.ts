import { setStringAsync } from "expo-clipboard";
import { refreshUserInfo } from "@/api/user/refreshUserInfo";
import type { RiskProfileVO } from "@/api/user/riskAssessment";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { sessionStore } from "@/core/store/SessionStore";
import { isNotEmptyString } from "@/core/text";
import { pause } from "@/core/time";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage, pushReplacementPage, resetToPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";
import { CAREFUL } from "../gate/riskMatch";
import type { RiskAssessmentArguments } from "./arguments";

/** In milliseconds. The loading overlay stays this long after the reply, so that the user sees it. */
const SAVED_PAUSE = 1_000;

const CONFIRMATION = [
  "  本人确认，本人已收到投资者类型及风险匹配结果告知且对上述表述结果无异议，本人知悉风险测评内容和结果只代表本人的风险测试爱好及评估，不作为本人实际购买基金交易的交易风险控制依据。",
  "  本人保证提供的信息真实、准确、完整、如本人提供的信息不真实、不准确、不完整的，本人自愿承担全部法律责任，贵司将不承担由此导致的适当性不匹配的任何后果，且有权拒绝销售产品或提供服务。本人已知悉并确认，如提供信息发生重要变化，可能影响投资者分类或者测评有效期届满的，应该及时进行更新并告知贵司。",
] as const;

/** Shows the user's current risk type, or the result of a new questionnaire, which the user still has to save. */
export class TaRiskAssessmentPageState {
  readonly life = new Lifetime();
  private readonly profile = new Loader<RiskProfileVO>({ life: this.life, load: () => UserCenterApi.getRiskProfile() });

  constructor(
    private readonly page: PageHandle,
    private readonly args: RiskAssessmentArguments,
  ) {
    observed(this);
  }

  start(): void {
    this.profile.load();
    if (!this.isNew) this.life.add(this.page.onUncovered(() => refreshUserInfo()));
  }

  get isNew(): boolean {
    return isNotEmptyString(this.args.answer);
  }

  get riskType(): string {
    const present = this.isNew ? undefined : sessionStore.user?.clientInfo?.riskAbility;
    return present ?? this.args.riskAbility ?? "";
  }

  get endsPlans(): boolean {
    return this.riskType === CAREFUL && this.profile.value?.unMatchAipPlan === true;
  }

  async copyLastAnswers(): Promise<void> {
    if (!sessionStore.isLoggedIn) return void pushPage("UserPasswordLogonPage");
    const answers = this.profile.value?.myAnswer;
    if (!isNotEmptyString(answers)) return;
    await setStringAsync(answers);
    showToast("已复制");
  }

  confirmSave(): void {
    showAlertDialog(CONFIRMATION[0], {
      title: "投资者确认书",
      extraLines: [CONFIRMATION[1]],
      leftText: "重新测评",
      rightText: "确认",
      onLeft: () => pushReplacementPage("RiskQuestionnairePage"),
      onRight: () => this.save(),
    });
  }

  redo(): void {
    Analytics.onEvent("RiskAssessRedo");
    pushReplacementPage("RiskQuestionnairePage", { onDone: this.args.onDone });
  }

  goBack(): void {
    const { onDone, backToHome } = this.args;
    if (onDone) onDone(true);
    else if (backToHome) resetToPage("HomePage", { openStatus: "success" });
    else this.page.close();
  }

  private async save(): Promise<void> {
    const { answer = "", score = "" } = this.args;
    await submitForm(async () => {
      // Reloads the user's record even after a failure, because the result may be saved although the reply was lost.
      await UserCenterApi.submitRiskPaper(answer, score, false).finally(
        () => void refreshUserInfo({ isChanged: true }),
      );
      await pause(SAVED_PAUSE);
      this.goBack();
    });
  }
}
