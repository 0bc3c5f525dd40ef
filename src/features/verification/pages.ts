export { RiskQuestionnairePage } from "./risk/RiskQuestionnairePage";
export { TaRiskAssessmentPage } from "./risk/TaRiskAssessmentPage";
