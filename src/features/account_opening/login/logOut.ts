import { UserCenterApi } from "@/api/user/UserCenterApi";
import { SharedPrefsStore } from "@/core/store/appStores";
import { saveSessionUid } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { forgetUser } from "./forgetUser";

/**
 * Ends the session here and now, and leaves nothing of it behind. Completes once the back-end has ended it too, which is
 * told with the token that the session had; fails when it can't be told.
 */
export async function logOut(): Promise<void> {
  const ended = UserCenterApi.logout();
  sessionStore.clear();
  SharedPrefsStore.removePushDeviceToken();
  forgetUser();
  saveSessionUid(0);
  await ended;
}
