import { TEST_STATISTICS } from "@/core/appLog";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { SharedPrefsStore } from "@/core/store/appStores";
import { LAST_LOOK, saveUnreadMessages, transferData } from "@/core/store/preferences";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { forgetPhotos } from "@/ui_kit/photos/photoFiles";

/** Preferences that store what a user has agreed to or seen. They must not apply to the next user. */
const ownFlags = ["qlo_baseConfig_login_first_Estimate", "qlo_baseConfig_login_type", "qlo_message_hasUpdatedInterest"];

/** Deletes the data that the phone has stored about a user, so that the next user can't see them. */
export function forgetUser(): void {
  searchHistoryStore.clear();
  forgetPhotos().catch(() => {});
  NativeBridgeApi.tell("clearWebViewCookie");
  SharedPrefsStore.saveTaskList([]);
  for (const flag of ownFlags) transferData.write(flag, false);
  saveUnreadMessages(0);
  transferData.remove(LAST_LOOK);
  transferData.remove(TEST_STATISTICS);
}
