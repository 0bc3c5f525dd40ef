import { UserCenterApi } from "@/api/user/UserCenterApi";
import { SharedPrefsStore } from "@/core/store/appStores";
import { saveSessionUid } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { forgetUser } from "./forgetUser";

/**
 * Ends the session on the phone at once, and deletes the user's data there. Completes when the back-end has ended the
 * session too, and rejects if that fails.
 */
export async function logOut(): Promise<void> {
  const ended = UserCenterApi.logout();
  sessionStore.clear();
  SharedPrefsStore.removePushDeviceToken();
  forgetUser();
  saveSessionUid(0);
  await ended;
}
