import { eventBus } from "@/core/EventBus";
import { UserInfoRefreshedEvent } from "@/core/events";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { sessionStore } from "@/core/store/SessionStore";
import type { UserInfoVO } from "@/core/store/UserInfoVO";
import { memberApi } from "./member";

async function readUserInfo(): Promise<UserInfoVO | undefined> {
  const user = await memberApi.getMemberInfo();
  // The user may have logged out meanwhile, or somebody else may have logged in.
  if (!user || user !== sessionStore.user) return undefined;
  eventBus.fire(new UserInfoRefreshedEvent());
  return user;
}

/**
 * Reloads the logged-in user's record and fires a `UserInfoRefreshedEvent`. If that fails, the old record stays. Set
 * `isChanged` if the user has changed something, so that the old record counts as outdated.
 */
export async function refreshUserInfo({ isChanged = false } = {}): Promise<UserInfoVO | undefined> {
  if (isChanged) sessionStore.markUserOutdated();
  return readUserInfo().catch(() => undefined);
}

/**
 * Completes with the logged-in user's record. If the app doesn't have it yet, as after a start without a network, it is
 * loaded.
 */
export async function findUserInfo(): Promise<UserInfoVO> {
  const user = sessionStore.user ?? (await readUserInfo());
  if (!user) {
    const needsLogin = !sessionStore.isLoggedIn;
    throw new ApiError({ code: ReplyCode.sessionExpired, message: "Nobody is logged in any more", needsLogin });
  }
  return user;
}

/** Loads the logged-in user's record in the background if the app doesn't have it yet. */
export function fetchMissingUserInfo(): void {
  if (sessionStore.isLoggedIn && !sessionStore.user) refreshUserInfo();
}
