import type { WebFeatures } from "@/web/features";

/** The start does without them. */
const accountCentre = () => import("@/features/account_centre");
const trade = () => import("@/features/trade");
const verification = () => import("@/features/verification");

/** What web pages reach of the app's features. */
export const featuresForWebPages: WebFeatures = {
  checkBeforeTrade: async (onPass, fundRiskLevel) =>
    (await verification()).AccountGate.checkBeforeTrade(onPass, { fundRiskLevel }),
  entryFundPurchaseSubscribePage: async (...purchase) => (await trade()).entryFundPurchaseSubscribePage(...purchase),
  entryAipPage: async (...plan) => (await trade()).entryAipPage(...plan),
  sellOrConvert: async (sale) => (await trade()).sellOrConvert(sale),
  showExchangedCardsDialog: async (...cards) => (await accountCentre()).showExchangedCardsDialog(...cards),
};
