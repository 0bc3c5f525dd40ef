import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import type { DialogBuilder } from "@/ui_kit/dialog/DialogBuilder";
import { closeDownTo, pushPage } from "@/ui_kit/navigation/navigation";

let shown: DialogBuilder | undefined;

/** Offers a new login. There is one such dialog at a time, whichever service met the expired session first. */
export function showLoginExpiredDialog(message: string): void {
  if (shown?.isShowing) return;
  shown = showAlertDialog(message, {
    leftText: "暂不登录",
    rightText: "重新登录",
    onRight: openLoginPage,
  });
}

function openLoginPage(): void {
  if (!closeDownTo("UserPasswordLogonPage")) pushPage("UserPasswordLogonPage");
}
