import { UserCenterApi } from "@/api/user/UserCenterApi";
import { SharedPrefsStore } from "@/core/store/appStores";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { sessionStore } from "@/core/store/SessionStore";
import { showFailure } from "@/ui_kit/dialog/alerts";

/** Ends the session here and now. The back-end is told with the token that the session had. */
export function logOut(): void {
  UserCenterApi.logout().catch((error) => showFailure(error));
  sessionStore.clear();
  SharedPrefsStore.removePushDeviceToken();
  searchHistoryStore.clear();
}
