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

/** Answers with the session's token. If nobody is logged in, the page gets no answer. */
export function answerToken(caller: Caller, callback: string | undefined): void {
  if (sessionStore.isLoggedIn) caller.answer(callback, sessionToken());
}

/**
 * Lets the user log in or register, and then answers with the token. If the login page is already open above the web
 * page, this call only waits for it.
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
 * Answers with the session's token. The page already has a token in its address, so it may ask because the back-end has
 * rejected that token. The app therefore checks the session first, and lets the user log in again if the session has
 * expired.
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

/** In milliseconds. If the back-end takes longer than this to check the session, the session counts as valid. */
const LONGEST_WAIT = 3_000;
/** In milliseconds. The pause between two checks, because some pages request the token again after every rejection. */
const PAUSE = 1_000;

let asked: Promise<string | undefined> | undefined;
let rest: Promise<unknown> = Promise.resolve();

/** Checks the session. Calls at the same time share one request, and the next request waits for a moment. */
function askBackEnd(): Promise<string | undefined> {
  asked ??= rest
    .then(() => Promise.race([refusalOfSession(), pause(LONGEST_WAIT)]))
    .finally(() => {
      asked = undefined;
      rest = pause(PAUSE);
    });
  return asked;
}

/** Completes with the back-end's message if the session has expired, otherwise with `undefined`. */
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
