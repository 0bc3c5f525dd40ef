export interface RiskQuestionnaireArguments {
  /** Whether the way leads home afterwards, not to the page beneath. */
  backToHome?: boolean;
  /** Takes over in place of either. */
  onDone?: (isSaved: boolean) => void;
}

export interface RiskAssessmentArguments extends RiskQuestionnaireArguments {
  /** "01" to "05". */
  riskAbility?: string;
  /** Those of a questionnaire whose result isn't saved yet. Without them the page shows the user's present type. */
  answer?: string;
  score?: string;
}
