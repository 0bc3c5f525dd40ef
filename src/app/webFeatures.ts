import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { WebFeatures } from "@/web/features";

/** What web pages reach of the app's features. */
export const featuresForWebPages: WebFeatures = {
  checkBeforeTrade: (onPass, fundRiskLevel) => AccountGate.checkBeforeTrade(onPass, { fundRiskLevel }),
  entryFundPurchaseSubscribePage: (code, fundRiskLevel, onDone) =>
    AccountGate.checkBeforeTrade(() => pushPage("PurchasePage", { code, onDone }), { fundRiskLevel }),
  entryAipPage: (code, name, fundRiskLevel) =>
    AccountGate.checkBeforeTrade(() => pushPage("PlanEditPage", { code, name }), { fundRiskLevel }),
  showModifyTradePasswordPrompt() {
    showAlertDialog("为保证您能够顺利使用橙舟APP，请您修改您的账户交易密码", {
      title: "修改交易密码提示",
      leftText: "放弃交易",
      rightText: "前去修改",
      onRight: () =>
        pushPage("IdentityVerificationPage", { mobile: sessionStore.user?.mobile ?? "", value: "", flow: "12" }),
    });
  },
  showExchangedCardsDialog(cardNumber, cardPassword, onConfirm) {
    showAlertDialog("关闭后可在沐可商城-兑换记录中查看卡号/卡密", {
      extraLines: [`卡号 ${cardNumber}`, `密码 ${cardPassword}`],
      leftText: "确定",
      onLeft: onConfirm,
    });
  },
};
