export { BindBankCardPage } from "./bank_cards/BindBankCardPage";
export { OpeningBankCardPage } from "./bank_cards/OpeningBankCardPage";
export { TAPasswordSetPage } from "./bank_cards/TAPasswordSetPage";
export { RiskQuestionnairePage } from "./risk/RiskQuestionnairePage";
export { TaRiskAssessmentPage } from "./risk/TaRiskAssessmentPage";
