import { ApiError } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import { recoverTradePassword } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { InputRules } from "@/ui_kit/forms/InputRules";

/** Tells the user why a trade can't begin. If they have to change their trade password first, offers to do so. */
export function tellApplyFailure(
  error: unknown,
  { onGiveUp, tell = showFailure }: { onGiveUp?: () => void; tell?: (error: unknown) => void } = {},
): void {
  if (needsNewPassword(error)) showModifyTradePasswordPrompt(onGiveUp);
  else tell(error);
}

/** Codes for a fund that can't be bought, has no plans, or is only sold to pension accounts. A retry doesn't help. */
const CLOSED = ["A1301", "A1302", "A1309"];

export function saysClosed(error: unknown): boolean {
  return error instanceof ApiError && CLOSED.includes(error.code);
}

function needsNewPassword(error: unknown): boolean {
  return error instanceof ApiError && error.code === "A1102";
}

function showModifyTradePasswordPrompt(onGiveUp?: () => void): void {
  showAlertDialog("为保证您能够顺利使用橙舟APP，请您修改您的账户交易密码", {
    title: "修改交易密码提示",
    leftText: "放弃交易",
    rightText: "前去修改",
    onLeft: onGiveUp,
    onRight() {
      const { mobile, clientInfo } = sessionStore.user ?? {};
      const known = clientInfo?.mobile || mobile || "";
      if (InputRules.checkMobile(known)) recoverTradePassword(known);
    },
  });
}
