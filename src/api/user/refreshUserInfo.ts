import { eventBus } from "@/core/EventBus";
import { UserInfoRefreshedEvent } from "@/core/events";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { memberApi } from "./member";

async function readUserInfo(): Promise<UserInfoVO | undefined> {
  const user = await memberApi.getMemberInfo();
  // Another session may have begun meanwhile.
  if (!user || user !== sessionStore.user) return undefined;
  eventBus.fire(new UserInfoRefreshedEvent());
  return user;
}

/**
 * Reads the logged-in user's record anew, and tells everybody who shows it. Without a reply the record stays as it was,
 * also until a captcha has been passed. After a change of his own (`isChanged`) it is known to be outdated until then.
 */
export async function refreshUserInfo({ isChanged = false } = {}): Promise<UserInfoVO | undefined> {
  if (isChanged) sessionStore.markUserOutdated();
  try {
    return await readUserInfo();
  } catch (error) {
    repeatAfterCaptcha(error, () => true, refreshUserInfo);
    return undefined;
  }
}

/** For pages that show the record. It is read where the app has none yet, as after a start without a network. */
export async function findUserInfo(): Promise<UserInfoVO> {
  const user = sessionStore.user ?? (await readUserInfo());
  if (!user) {
    const needsLogin = !sessionStore.isLoggedIn;
    throw new ApiError({ code: ReplyCode.sessionExpired, message: "Nobody is logged in any more", needsLogin });
  }
  return user;
}

/** For pages that can do without it. */
export function fetchMissingUserInfo(): void {
  if (sessionStore.isLoggedIn && !sessionStore.user) refreshUserInfo();
}
