import { AccountGate } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import type { WebFeatures } from "@/web/features";

/** The start does without it. */
const trade = () => import("@/features/trade");

/** What web pages reach of the app's features. */
export const featuresForWebPages: WebFeatures = {
  checkBeforeTrade: (onPass, fundRiskLevel) => AccountGate.checkBeforeTrade(onPass, { fundRiskLevel }),
  entryFundPurchaseSubscribePage: async (...purchase) => (await trade()).entryFundPurchaseSubscribePage(...purchase),
  entryAipPage: async (...plan) => (await trade()).entryAipPage(...plan),
  sellOrConvert: async (sale) => (await trade()).sellOrConvert(sale),
  showExchangedCardsDialog(cardNumber, cardPassword, onConfirm) {
    showAlertDialog("关闭后可在沐可商城-兑换记录中查看卡号/卡密", {
      extraLines: [`卡号 ${cardNumber}`, `密码 ${cardPassword}`],
      leftText: "确定",
      onLeft: onConfirm,
    });
  },
};
