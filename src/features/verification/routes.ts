import { routesTo } from "@/ui_kit/navigation/pages";
import type { BoundCard, ChosenBank, OpeningBankCardArguments } from "./bank_cards/arguments";
import type { RiskAssessmentArguments, RiskQuestionnaireArguments } from "./risk/arguments";
import type { TradePasswordSetArguments } from "./trade_password/arguments";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    RiskQuestionnairePage: Page<RiskQuestionnaireArguments | undefined>;
    TaRiskAssessmentPage: Page<RiskAssessmentArguments>;

    TAPasswordSetPage: Page<TradePasswordSetArguments>;
    OpeningBankCardPage: Page<OpeningBankCardArguments>;
    /** Closes with the card once it is bound. */
    BindBankCardPage: Page<ChosenBank | undefined, BoundCard>;
    BankCardManagePage: Page;
    BankLimitsPage: Page;
    RemittanceOpenPage: Page;
  }
}

export const verificationRoutes = routesTo(
  () => import("./pages"),
  [
    "RiskQuestionnairePage",
    "TaRiskAssessmentPage",
    "TAPasswordSetPage",
    "OpeningBankCardPage",
    "BindBankCardPage",
    "BankCardManagePage",
    "BankLimitsPage",
    "RemittanceOpenPage",
  ],
);
