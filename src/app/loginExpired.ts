import { eventBus } from "@/core/EventBus";
import { LoginExpiredEvent, LoginStateEvent } from "@/core/events";
import { closeLoginOffer, offerNewLogin } from "@/ui_kit/dialog/alerts";

/** Offers a new login in a dialog whenever a login has expired. The dialog closes once the user has logged in. */
export function offerNewLogins(): void {
  eventBus.on(LoginExpiredEvent, ({ message }) => offerNewLogin(message));
  eventBus.on(LoginStateEvent, ({ name }) => name === "user_logon" && closeLoginOffer());
}
