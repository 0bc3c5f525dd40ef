import { Analytics } from "@/core/Analytics";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { remittancePromotion } from "../pay_channels/remittancePromotion";
import { showRemitIntroDialog } from "./remitIntro";

/** Opens the page for remittances. The first time, shows an introduction whose button opens the page. */
export function promoteRemittance(fundCode: string, businessFlag: string | undefined): void {
  if (remittancePromotion.wasShown) {
    pushPage("RemittanceOpenPage");
    return;
  }
  if (businessFlag) {
    const event = businessFlag === "20" ? "SubscribeRemitOpenTriggered" : "PurchaseRemitOpenTriggered";
    Analytics.onEvent(event, { fundCode });
  }
  const dialog = showRemitIntroDialog(() => dialog.closeThen(() => pushPage("RemittanceOpenPage")));
  dialog.show();
  remittancePromotion.noteShown();
}
