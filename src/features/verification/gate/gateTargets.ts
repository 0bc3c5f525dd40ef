import { memberApi } from "@/api/user/member";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { openWebPage, tradePages } from "@/web/webPages";

/** Opens the page that settles what keeps the user from trading. `onDone` is called when he has settled it. */
export type GateTarget = (onDone?: () => void) => void;

export const openLogin: GateTarget = (onDone) => pushPage("UserPasswordLogonPage", { onDone });
export const openRealName: GateTarget = (onDone) => pushPage("RealNameIntroPage", { onDone });
export const openIdCardUpload: GateTarget = (onDone) => pushPage("IdCardReuploadPage", { onDone });
export const openRiskTest: GateTarget = (onDone) => pushPage("RiskQuestionnairePage", { onDone });

/** Who has no verified bank card proves the identity by the card's photographs instead. */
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

/** The way back from a target to the page that is on top now, with what the user has settled there known. */
export function wayBackHere(): () => void {
  const { top } = pageStack;
  return () => {
    top?.closeAbove();
    memberApi.getMemberInfo().catch(() => undefined);
  };
}
