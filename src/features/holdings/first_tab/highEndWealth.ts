import { clearPlacementDialogFirst, readPlacementDialogFirst } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate } from "@/features/verification";
import { showSeniorVipDialog } from "@/ui_kit/dialog/seniorVip";
import { openWebPage, tradePages } from "@/web/bridge/openers";

/** What the back-end says of the user's application to be a qualified investor. */
const UNDER_REVIEW = "2";
const MAY_APPLY = ["0", "4"];

/** Products for qualified investors. Who isn't one yet learns how to become one. */
export function openHighEndWealth(): void {
  AccountGate.checkBeforeTrade(() => {
    const { accreditedInvestor, accreditedApprovalStatus = "" } = sessionStore.user?.clientInfo ?? {};
    if (accreditedInvestor) {
      openProducts();
      return;
    }
    const isFirstPress = readPlacementDialogFirst();
    clearPlacementDialogFirst();
    if (accreditedApprovalStatus === UNDER_REVIEW) openProducts();
    else if (isFirstPress && accreditedInvestor === false && MAY_APPLY.includes(accreditedApprovalStatus)) {
      showSeniorVipDialog(() => openCertification("PrivatePlacementRegisteExplain"));
    } else openCertification("PrivatePlacementBrowserExplain");
  });
}

function openProducts(): void {
  openWebPage(`${tradePages}PrivatePlacementFundList`, "高端理财");
}

function openCertification(path: string): void {
  openWebPage(tradePages + path, "合格投资者认证");
}
