import { eventBus } from "@/core/EventBus";
import { LoginExpiredEvent, LoginStateEvent } from "@/core/events";
import { closeLoginOffer, offerNewLogin } from "@/ui_kit/dialog/alerts";

/** From the start on: whoever loses his login is offered a new one, until he has it, by whatever way. */
export function offerNewLogins(): void {
  eventBus.on(LoginExpiredEvent, ({ message }) => offerNewLogin(message));
  eventBus.on(LoginStateEvent, ({ name }) => name === "user_logon" && closeLoginOffer());
}
