/*
 * Opens the member centre on the activity site in full screen, then logs the jump with the user's
 * id, or null without one.
 */
import { Analytics } from "@/core/Analytics";
import { addresses } from "@/core/config/addresses";
import { sessionStore } from "@/core/store/SessionStore";
import { openWebPage } from "@/web/webPages";

/** Opens the member centre. */
export function openVipHome(): void {
  openWebPage(`${addresses.activitySite}/retail-vip-vue/#/viphome?fullscreen=true`);
  Analytics.onEvent("ActivityJumpVipHome", { uid: sessionStore.user?.uid ?? null, jumpType: "myTab" });
}
