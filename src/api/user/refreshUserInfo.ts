import { eventBus } from "@/core/EventBus";
import { UserInfoRefreshedEvent } from "@/core/events";
import { repeatAfterCaptcha } from "@/core/net/captcha";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { memberApi } from "./member";

/**
 * Reads the logged-in user's record anew after a change of his, and tells everybody who shows it. Without a reply
 * the record stays as it was, also until a captcha has been passed.
 */
export async function refreshUserInfo(): Promise<UserInfoVO | undefined> {
  const user = await memberApi.getMemberInfo().catch((error) => {
    repeatAfterCaptcha(error, () => true, refreshUserInfo);
    return undefined;
  });
  // Another session may have begun meanwhile.
  if (!user || user !== sessionStore.user) return undefined;
  eventBus.fire(new UserInfoRefreshedEvent());
  return user;
}

/** For pages about the user: the app may have started without a network. */
export function fetchMissingUserInfo(): void {
  if (sessionStore.isLoggedIn && !sessionStore.user) refreshUserInfo();
}
