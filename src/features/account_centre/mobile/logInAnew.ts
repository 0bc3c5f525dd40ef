import { logOut } from "@/features/account_opening";
import { closeDownTo, pushPage } from "@/ui_kit/navigation/navigation";

/** Logs out and opens the login page, because the session belongs to the user's old mobile number. */
export function logInAnew(): void {
  logOut().catch(() => undefined);
  closeDownTo("HomePage");
  pushPage("UserPasswordLogonPage");
}
