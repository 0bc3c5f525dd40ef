import { observable } from "mobx";
import type { RiskOptionVO, RiskQuestionVO } from "@/api/user/riskAssessment";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Analytics } from "@/core/Analytics";
import { Lifetime } from "@/core/Lifetime";
import { observed } from "@/core/observed";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { DOUBLE_TAP } from "@/ui_kit/navigation/doubleTap";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { Loader } from "@/ui_kit/state/Loader";
import type { RiskQuestionnaireArguments } from "./arguments";
import { MULTIPLE_CHOICE, writeAnswers } from "./riskAnswers";

const MOST_QUESTIONS = 15;

export class RiskQuestionnairePageState {
  /** The number of the question that is shown, from 1. */
  number = 1;
  hasChosen = false;
  readonly life = new Lifetime();
  readonly paper = new Loader<RiskQuestionVO[]>({
    life: this.life,
    load: async () => (await UserCenterApi.getRiskPaper()).riskList ?? [],
    isEmpty: (questions) => questions.length === 0,
    onFailed: showFailure,
  });
  /** The chosen options of each question, by its number. They have the same order as on the page. */
  private readonly chosen = observable.map<number, RiskOptionVO[]>({}, { deep: false });
  private movedOnAt = 0;

  constructor(
    private readonly page: PageHandle,
    private readonly args: RiskQuestionnaireArguments = {},
  ) {
    observed(this);
  }

  start(): void {
    // The back key is disabled, because the user would lose all answers by pressing it accidentally.
    this.life.add(this.page.onBack(() => true));
    this.paper.load();
  }

  get questions(): RiskQuestionVO[] {
    return this.paper.value ?? [];
  }

  get question(): RiskQuestionVO | undefined {
    return this.questions[this.number - 1];
  }

  get takesSeveral(): boolean {
    return this.number === MULTIPLE_CHOICE;
  }

  get isLast(): boolean {
    return this.number === Math.min(MOST_QUESTIONS, this.questions.length);
  }

  isChosen(option: RiskOptionVO): boolean {
    return this.chosenFor(this.number).includes(option);
  }

  select(option: RiskOptionVO): void {
    // Ignores the second tap of a double tap, because it would answer the next question.
    if (Date.now() - this.movedOnAt < DOUBLE_TAP) return;
    this.hasChosen = true;
    if (this.takesSeveral) this.toggle(option);
    else this.chosen.set(this.number, [option]);
    if (!this.takesSeveral && !this.isLast) this.moveTo(this.number + 1);
  }

  goBack(): void {
    this.moveTo(Math.max(1, this.number - 1));
  }

  goOn(): void {
    if (this.chosenFor(this.number).length > 0) this.moveTo(this.number + 1);
  }

  leave(): void {
    this.page.close();
  }

  leaveByReturn(): void {
    Analytics.onEvent("RiskAssessReturn");
    this.leave();
  }

  async submit(): Promise<void> {
    if (this.chosenFor(this.number).length === 0) return showToast("请选择当前题目答案");
    const { answer, score } = writeAnswers(
      this.questions.slice(0, this.number).map((_, index) => this.chosenFor(index + 1)),
    );
    await submitForm(async () => {
      const { riskAbility } = await UserCenterApi.submitRiskPaper(answer, score, true);
      pushReplacementPage("TaRiskAssessmentPage", { ...this.args, riskAbility, answer, score });
    });
  }

  private chosenFor(number: number): RiskOptionVO[] {
    return this.chosen.get(number) ?? [];
  }

  private toggle(option: RiskOptionVO): void {
    const chosen = this.chosenFor(this.number);
    const isWanted = (other: RiskOptionVO) => (other === option ? !chosen.includes(option) : chosen.includes(other));
    this.chosen.set(this.number, this.question?.qitem?.filter(isWanted) ?? []);
  }

  private moveTo(number: number): void {
    this.number = number;
    this.movedOnAt = Date.now();
  }
}
