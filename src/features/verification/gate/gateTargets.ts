import { memberApi } from "@/api/user/member";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { openWebPage, tradePages } from "@/web/webPages";

/** Opens the page on which the user can settle what keeps them from trading. Most pages call `onDone` at the end. */
export type GateTarget = (onDone?: () => void) => void;

export const openLogin: GateTarget = (onDone) => pushPage("UserPasswordLogonPage", { onDone });
export const openRealName: GateTarget = (onDone) => pushPage("RealNameIntroPage", { onDone });
export const openIdCardUpload: GateTarget = (onDone) => pushPage("IdCardReuploadPage", { onDone });
export const openRiskTest: GateTarget = (onDone) => pushPage("RiskQuestionnairePage", { onDone });

/** Links a fund account that was opened elsewhere. Without a verified bank card, the identity card is needed first. */
export const openAccountBinding: GateTarget = (onDone) => {
  const { clientInfo, mobile = "" } = sessionStore.user ?? {};
  if (clientInfo?.bankCardAuthed === false) {
    pushPage("IdCardReuploadPage", { source: "BankCardScanPage" });
    return;
  }
  pushPage("LinkFundAccountPage", {
    gateMode: true,
    title: "请确认及输入绑定信息",
    mobile,
    certificate: clientInfo?.certificateNoHint ?? "",
    onDone,
  });
};

export const openPensionAccount: GateTarget = () => openWebPage(`${tradePages}selectBank`, "绑定养老金账户");

/** Returns a function that closes all pages above the page that is open now, and reloads the user's record. */
export function wayBackHere(): () => void {
  const { top } = pageStack;
  return () => {
    top?.closeAbove();
    memberApi.getMemberInfo().catch(() => undefined);
  };
}
