export { BankCardManagePage } from "./bank_cards/BankCardManagePage";
export { BankLimitsPage } from "./bank_cards/BankLimitsPage";
export { BindBankCardPage } from "./bank_cards/BindBankCardPage";
export { OpeningBankCardPage } from "./bank_cards/OpeningBankCardPage";
export { RemittanceOpenPage } from "./bank_cards/remittance/RemittanceOpenPage";
export { TAPasswordSetPage } from "./bank_cards/TAPasswordSetPage";
export { RiskQuestionnairePage } from "./risk/RiskQuestionnairePage";
export { TaRiskAssessmentPage } from "./risk/TaRiskAssessmentPage";
