export { BankCardManagePage } from "./bank_cards/BankCardManagePage";
export { BankLimitsPage } from "./bank_cards/BankLimitsPage";
export { BindBankCardPage } from "./bank_cards/BindBankCardPage";
export { OpeningBankCardPage } from "./bank_cards/OpeningBankCardPage";
export { RemittanceOpenPage } from "./bank_cards/remittance/RemittanceOpenPage";
export { RiskQuestionnairePage } from "./risk/RiskQuestionnairePage";
export { TaRiskAssessmentPage } from "./risk/TaRiskAssessmentPage";
export { TAPasswordSetPage } from "./trade_password/TAPasswordSetPage";
