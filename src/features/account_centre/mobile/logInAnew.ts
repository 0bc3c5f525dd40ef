import { logOut } from "@/features/account_opening";
import { closeDownTo, pushPage } from "@/ui_kit/navigation/navigation";

/** Called after a change of the mobile number, because the session belongs to the old number. */
export function logInAnew(): void {
  logOut().catch(() => undefined);
  closeDownTo("HomePage");
  pushPage("UserPasswordLogonPage");
}
