import { showLoginExpiredDialog } from "@/ui_kit/dialog/alerts";
import { closeDownTo, pushPage } from "@/ui_kit/navigation/navigation";

export function offerNewLogin(message: string): void {
  showLoginExpiredDialog(message, () => {
    if (!closeDownTo("UserPasswordLogonPage")) pushPage("UserPasswordLogonPage");
  });
}
