import { showExchangedCardsDialog } from "@/features/account_centre";
import { AccountGate } from "@/features/verification";
import type { WebFeatures } from "@/web/features";

/** The start does without it. */
const trade = () => import("@/features/trade");

/** What web pages reach of the app's features. */
export const featuresForWebPages: WebFeatures = {
  checkBeforeTrade: (onPass, fundRiskLevel) => AccountGate.checkBeforeTrade(onPass, { fundRiskLevel }),
  entryFundPurchaseSubscribePage: async (...purchase) => (await trade()).entryFundPurchaseSubscribePage(...purchase),
  entryAipPage: async (...plan) => (await trade()).entryAipPage(...plan),
  sellOrConvert: async (sale) => (await trade()).sellOrConvert(sale),
  showExchangedCardsDialog,
};
