import { Analytics } from "@/core/Analytics";
import { sessionStore } from "@/core/store/SessionStore";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { wayBackHere } from "../gate/gateTargets";

/** Leads to a new trade password, and then back to the page that asked for the old one. */
export function recoverPassword(onRecovered?: () => void): void {
  const wayBack = wayBackHere();
  const onDone = () => {
    wayBack();
    onRecovered?.();
  };
  const mobile = sessionStore.user?.clientInfo?.mobile ?? "";
  pushPage("IdentityVerificationPage", { mobile, value: "", flow: "12", onDone });
  Analytics.onEvent("AuthenticationEntryForgetPasswordClick");
}

/** Tells that the trade password is locked, and offers to set a new one. */
export function offerNewPassword(onRecover: () => void): void {
  showAlertDialog("交易密码已锁定,立即找回。", {
    title: "忘记交易密码",
    leftText: "取消",
    rightText: "找回密码",
    onRight: onRecover,
  });
}
