/*
 * Decides which web page a press on high-end wealth opens. The account check comes first and can
 * end the process; after it, the user's accreditation leads to the product list, to a dialog that
 * offers the application, or to an explanation.
 */
import { clearPlacementDialogFirst, readPlacementDialogFirst } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { AccountGate } from "@/features/verification";
import { openWebPage, tradePages } from "@/web/webPages";
import { accreditationOf } from "../common/accreditation";
import { showSeniorVipDialog } from "./seniorVip";

/**
 * Opens the high-end products for accredited investors, and for users whose application is under review. Others see how
 * to apply.
 */
export async function openHighEndWealth(): Promise<void> {
  const { mayTrade } = await AccountGate.checkBeforeTrade();
  if (!mayTrade) return;
  const client = sessionStore.user?.clientInfo;
  const accreditation = accreditationOf(client);
  if (accreditation === "accredited") {
    openProducts();
    return;
  }
  const isFirstPress = readPlacementDialogFirst();
  // Cleared after it has been read, so the dialog can come up only on the first press that gets
  // this far. A press during the review uses it up too.
  clearPlacementDialogFirst();
  // Without client data, `accreditedInvestor` is `undefined` rather than `false`, so the user gets
  // the explanation page instead of the dialog.
  const mayApply = client?.accreditedInvestor === false && (accreditation === "none" || accreditation === "refused");
  if (accreditation === "underReview") openProducts();
  else if (isFirstPress && mayApply) {
    // The registration page opens only through the callback given to the dialog.
    showSeniorVipDialog(() => openCertification("PrivatePlacementRegisteExplain"));
  } else openCertification("PrivatePlacementBrowserExplain");
}

function openProducts(): void {
  openWebPage(`${tradePages}PrivatePlacementFundList`, "高端理财");
}

function openCertification(path: string): void {
  openWebPage(tradePages + path, "合格投资者认证");
}
