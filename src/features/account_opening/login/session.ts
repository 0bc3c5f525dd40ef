import { UserCenterApi } from "@/api/user/UserCenterApi";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { untilCaptcha } from "@/core/net/captcha";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { readSessionUid } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { closeDownTo, pushReplacementPage, resetToPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { forgetUser } from "./forgetUser";

/** Called after a login, in place of opening the usual next page. */
export type LoginDone = () => void;

/** Returns the token from the reply to a login. Throws if there is none, because the login has failed then. */
export function tokenOf({ accessToken }: UserInfoVO): string {
  if (!accessToken) throw new ApiError({ code: ReplyCode.unreadable, message: "登录失败，请稍后重试" });
  return accessToken;
}

/** Begins the session after a login whose reply is the user's record. */
export function beginSession(user: UserInfoVO): void {
  const lastUid = readSessionUid();
  sessionStore.setToken(tokenOf(user));
  sessionStore.setUser(user);
  announceLogin(lastUid);
}

/** Begins the session with the token from a login. If the user's record can't be loaded now, `HomePage` retries. */
export async function beginSessionWithToken(token: string): Promise<void> {
  const lastUid = readSessionUid();
  sessionStore.setToken(token);
  const user = await untilCaptcha(UserCenterApi.getMemberInfo().catch(() => undefined));
  if (!user) sessionStore.recognise(undefined);
  announceLogin(lastUid);
}

/** Announces the login. If another user used the phone before, deletes the data that their expired session has left. */
function announceLogin(lastUid: number): void {
  if (lastUid !== 0 && lastUid !== readSessionUid()) forgetUser();
  eventBus.fire(new LoginStateEvent("user_logon"));
}

/**
 * Begins the session by binding a mobile number to a login that had none. The reply may bring the account's own token.
 * Otherwise the temporary token remains valid.
 */
export async function beginSessionByBinding<R>(temporaryToken: string, bind: () => Promise<R>): Promise<R> {
  const earlierToken = sessionStore.token;
  const bound = await bind();
  const { token } = sessionStore;
  await beginSessionWithToken(token && token !== earlierToken ? token : temporaryToken);
  return bound;
}

/** Leaves the login page. `onDone` decides where the user goes. If it is missing, `HomePage` opens. */
export function leaveLogin(
  page: PageHandle<never>,
  onDone: LoginDone | undefined,
  home?: PageArguments<"HomePage">,
): void {
  if (onDone) handOver(page, onDone);
  else resetToPage("HomePage", home);
}

/**
 * Calls `onDone`, unless the login has closed the page. This happens if the previous session belonged to another user.
 */
export function handOver(page: PageHandle<never>, onDone: LoginDone): void {
  if (page.isOpen()) onDone();
}

/**
 * Returns to the login page, because the number is already registered. If a web page has opened the registration, there
 * is no login page to return to, so a new one opens.
 */
export function returnToLogin(onDone: LoginDone | undefined): void {
  if (!closeDownTo("UserPasswordLogonPage")) pushReplacementPage("UserPasswordLogonPage", { onDone });
}
