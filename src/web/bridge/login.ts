import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { Caller } from "./Caller";

/** Tells a page who is logged in; when nobody is, it gets no answer. */
export function answerToken(caller: Caller, callback: string | undefined): void {
  if (sessionStore.token) caller.answer(callback, sessionStore.token);
}

/** Lets the user log in or register. Who does comes back to the calling page, which learns the token. */
export function logInFor(
  caller: Caller,
  callback: string | undefined,
  page: "UserPasswordLogonPage" | "RegisterPage" = "UserPasswordLogonPage",
): void {
  const onDone = (isLoggedIn: boolean) => {
    caller.page.uncover();
    if (isLoggedIn) answerToken(caller, callback);
  };
  pushPage(page, { onDone });
}
