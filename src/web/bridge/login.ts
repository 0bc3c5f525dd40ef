import { memberApi } from "@/api/user/member";
import { ApiError, expiredMessage, saysExpired } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import { pause } from "@/core/time";
import { closeLoginOffer } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { sessionToken } from "../page/addedParameters";
import type { Caller } from "./Caller";

/** Tells a page who is logged in; when nobody is, it gets no answer. */
export function answerToken(caller: Caller, callback: string | undefined): void {
  if (sessionStore.isLoggedIn) caller.answer(callback, sessionToken());
}

/**
 * Lets the user log in or register. Who does comes back to where he was, and the calling page learns the token. One
 * login is enough for all pages that ask.
 */
export function logInFor(
  caller: Caller,
  callback: string | undefined,
  name: "UserPasswordLogonPage" | "RegisterPage" = "UserPasswordLogonPage",
): void {
  const { generation } = sessionStore;
  const login = caller.page.pagesAbove.find((page) => /^(UserPasswordLogon|Register)Page$/.test(page.name));
  (login?.result ?? openLogin(name)).then(() => {
    if (sessionStore.generation !== generation) answerToken(caller, callback);
  });
}

function openLogin(name: "UserPasswordLogonPage" | "RegisterPage"): Promise<unknown> {
  closeLoginOffer();
  const { top } = pageStack;
  return pushPage(name, { onDone: () => top?.closeAbove() });
}

/**
 * Answers with the token, which the page knows from its address already: it may have been refused with it. So the
 * back-end is asked first, and whose session has ended is told so, and logs in again.
 */
export async function answerSession(caller: Caller, callback: string | undefined): Promise<void> {
  const refusal = sessionStore.isLoggedIn ? await askBackEnd() : undefined;
  if (sessionStore.isLoggedIn && !refusal) {
    answerToken(caller, callback);
    return;
  }
  logInFor(caller, callback);
  if (refusal) showToast(refusal);
}

/** Nobody waits longer for what a slow network may tell. */
const LONGEST_WAIT = 3_000;
/** Some pages ask again as soon as they are refused. */
const PAUSE = 1_000;

let asked: Promise<string | undefined> | undefined;
let rest: Promise<unknown> = Promise.resolve();

/** Asks the back-end once for all who want to know at the same time, and then not again for a while. */
function askBackEnd(): Promise<string | undefined> {
  asked ??= rest
    .then(() => Promise.race([refusalOfSession(), pause(LONGEST_WAIT)]))
    .finally(() => {
      asked = undefined;
      rest = pause(PAUSE);
    });
  return asked;
}

/** What the back-end says of a session that has ended. */
async function refusalOfSession(): Promise<string | undefined> {
  try {
    await memberApi.getMemberInfo();
  } catch (error) {
    if (error instanceof ApiError && saysExpired(error.code)) {
      return expiredMessage(error.code, error.message);
    }
  }
  return undefined;
}
