export interface RiskQuestionnaireArguments {
  /** Whether the user goes to `HomePage` at the end, and not back to the previous page. */
  backToHome?: boolean;
  /** Called when the user leaves the page with the result, in place of closing it or opening `HomePage`. */
  onDone?: (isDone: boolean) => void;
}

export interface RiskAssessmentArguments extends RiskQuestionnaireArguments {
  /** The risk type, "01" to "05". */
  riskAbility?: string;
  /** The answers of a questionnaire that isn't saved yet. If missing, the page shows the user's current risk type. */
  answer?: string;
  score?: string;
}
