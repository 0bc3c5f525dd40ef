import { oneAtATime } from "@/core/oneAtATime";
import { pause } from "@/core/time";
import { DOUBLE_TAP } from "@/ui_kit/navigation/doubleTap";
import type { WebFeatures } from "@/web/features";

/** Loaded on demand, because these features aren't needed when the app starts. */
const accountCentre = () => import("@/features/account_centre");
const trade = () => import("@/features/trade");
const verification = () => import("@/features/verification");

const unlessBusy = oneAtATime();

/** Begins a trade for a web page. Ignores a second call soon after, because a double tap makes web pages call twice. */
function beginTrade(begin: (entries: Awaited<ReturnType<typeof trade>>) => void): Promise<void> {
  return unlessBusy(async () => {
    begin(await trade());
    await pause(DOUBLE_TAP);
  });
}

/** The app's features that web pages can use. */
export const featuresForWebPages: WebFeatures = {
  async checkBeforeTrade(onPass, fundRiskLevel) {
    const { AccountGate } = await verification();
    const { mayTrade } = await AccountGate.checkBeforeTrade({ fundRiskLevel, readsAnew: true });
    if (mayTrade) onPass();
  },
  entryFundPurchaseSubscribePage: (...purchase) =>
    beginTrade((entries) => entries.entryFundPurchaseSubscribePage(...purchase)),
  entryAipPage: (...plan) => beginTrade((entries) => entries.entryAipPage(...plan)),
  sellOrConvert: (sale) => beginTrade((entries) => entries.sellOrConvert(sale)),
  showExchangedCardsDialog: async (...cards) => (await accountCentre()).showExchangedCardsDialog(...cards),
};
