import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { closeLoginOffer, showLoginExpiredDialog } from "@/ui_kit/dialog/alerts";
import { closeDownTo, pushPage } from "@/ui_kit/navigation/navigation";

export function offerNewLogin(message: string): void {
  showLoginExpiredDialog(message, () => {
    if (!closeDownTo("UserPasswordLogonPage")) pushPage("UserPasswordLogonPage");
  });
}

// Whoever logs in by another way finds it gone.
eventBus.on(LoginStateEvent, ({ name }) => {
  if (name === "user_logon") closeLoginOffer();
});
