import { logOut } from "@/features/account_opening";
import { closeDownTo, pushPage } from "@/ui_kit/navigation/navigation";

/** The session belongs to the number that the user had before. */
export function logInAnew(): void {
  logOut().catch(() => undefined);
  closeDownTo("HomePage");
  pushPage("UserPasswordLogonPage");
}
