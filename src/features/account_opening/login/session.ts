import { UserCenterApi } from "@/api/user/UserCenterApi";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { readSessionUid } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { closeDownTo, pushReplacementPage, resetToPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { forgetUser } from "./forgetUser";

/** Who asked for a login takes over when it is complete, and decides where the user goes. */
export type LoginDone = (loggedIn: boolean) => void;

/** A reply without a token is no login. */
export function tokenOf({ accessToken }: UserInfoVO): string {
  if (!accessToken) throw new ApiError({ code: ReplyCode.unreadable, message: "登录失败，请稍后重试" });
  return accessToken;
}

/** Every login whose reply is the user's record ends here. */
export function beginSession(user: UserInfoVO): void {
  const lastUid = readSessionUid();
  sessionStore.setToken(tokenOf(user));
  sessionStore.setUser(user);
  announceLogin(lastUid);
}

/** For the roads that end with a token alone. Without the user's record the main tab page reads it again. */
export async function beginSessionWithToken(token: string): Promise<void> {
  const lastUid = readSessionUid();
  sessionStore.setToken(token);
  const user = await UserCenterApi.getMemberInfo().catch(() => undefined);
  if (!user) sessionStore.recognise(undefined);
  announceLogin(lastUid);
}

/** The last user's session may have expired, in an earlier start too: then nobody has cleared up yet. */
function announceLogin(lastUid: number): void {
  if (lastUid !== 0 && lastUid !== readSessionUid()) forgetUser();
  eventBus.fire(new LoginStateEvent("user_logon"));
}

/** For logins that lacked a mobile. Its binding may bring the account's own token; else the temporary one stays good. */
export async function beginSessionByBinding<R>(temporaryToken: string, bind: () => Promise<R>): Promise<R> {
  const earlierToken = sessionStore.token;
  const bound = await bind();
  const { token } = sessionStore;
  await beginSessionWithToken(token && token !== earlierToken ? token : temporaryToken);
  return bound;
}

/** Hands over to whoever asked for the login, or goes home. */
export function leaveLogin(
  page: PageHandle<never>,
  onDone: LoginDone | undefined,
  home?: PageArguments<"HomePage">,
): void {
  if (onDone) handOver(page, onDone);
  else resetToPage("HomePage", home);
}

/** What another user wanted to go on with has been closed by now, the login page with it. */
export function handOver(page: PageHandle<never>, onDone: LoginDone): void {
  if (page.isOpen()) onDone(true);
}

/** For numbers that have an account already. A web page opens the registration without the login page beneath. */
export function returnToLogin(onDone: LoginDone | undefined): void {
  if (!closeDownTo("UserPasswordLogonPage")) pushReplacementPage("UserPasswordLogonPage", { onDone });
}
