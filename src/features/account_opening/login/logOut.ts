import { UserCenterApi } from "@/api/user/UserCenterApi";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { SharedPrefsStore } from "@/core/store/appStores";
import { transferData } from "@/core/store/preferences";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { sessionStore } from "@/core/store/SessionStore";

/** What the next user hasn't agreed to or seen yet. */
const ownFlags = ["qlo_baseConfig_login_first_Estimate", "qlo_baseConfig_login_type", "qlo_message_hasUpdatedInterest"];

/**
 * Ends the session here and now, and leaves nothing of it behind. Completes once the back-end has ended it too, which is
 * told with the token that the session had; fails when it can't be told.
 */
export async function logOut(): Promise<void> {
  const ended = UserCenterApi.logout();
  sessionStore.clear();
  SharedPrefsStore.removePushDeviceToken();
  searchHistoryStore.clear();
  NativeBridgeApi.tell("clearWebViewCookie");
  for (const flag of ownFlags) transferData.write(flag, false);
  await ended;
}
