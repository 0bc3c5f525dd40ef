import { Analytics } from "@/core/Analytics";
import { sessionStore } from "@/core/store/SessionStore";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { wayBackHere } from "../gate/gateTargets";

/**
 * Opens the pages on which the user replaces a forgotten trade password. `mobile` is the fund account's mobile number.
 * If it is missing, the user types it first. If `onDone` is missing, `HomePage` opens at the end.
 */
export function recoverTradePassword(mobile?: string, onDone?: () => void): void {
  if (mobile !== undefined) {
    pushPage("IdentityVerificationPage", { mobile, value: "", flow: "tradePasswordRecovery", onDone });
    return;
  }
  pushPage("VerifyRealNamePhonePage", {
    title: "验证实名认证手机号",
    subtitle: "为了保证您的账户安全,请输入实名认证时绑定的手机号信息",
    purpose: "tradePasswordRecovery",
  });
}

/** Opens the pages for a new trade password, and returns to the current page afterwards. */
export function recoverAndReturn(onRecovered?: () => void): void {
  const wayBack = wayBackHere();
  recoverTradePassword(sessionStore.user?.clientInfo?.mobile ?? "", () => {
    wayBack();
    onRecovered?.();
  });
  Analytics.onEvent("AuthenticationEntryForgetPasswordClick");
}

/** Says that the trade password is locked, and offers to set a new one. */
export function offerNewPassword(onRecover: () => void): void {
  showAlertDialog("交易密码已锁定,立即找回。", {
    title: "忘记交易密码",
    leftText: "取消",
    rightText: "找回密码",
    onRight: onRecover,
  });
}
