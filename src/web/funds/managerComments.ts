import { isAndroid } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { isOwnSite, isWebAddress } from "../ownSites";
import { addressForItsSite } from "../page/pageAddress";
import { defaultAvatar } from "../share/defaultAvatar";

/** Opens a web page on which fund managers answer the user. On Android, the phone's native code shows the page. */
export function openFeedbackFromWeb(address: string | undefined): void {
  if (address === undefined || !isWebAddress(address)) return;
  const url = addressForItsSite(address);
  if (isAndroid) NativeBridgeApi.tell("openWebView", [url, "feedback", "专属点评", commentForm(url)]);
  else pushPage("FundManagerCommentPage", { url });
}

/**
 * Returns the form that tells a web page who the user is. For guests and for sites of other companies, it contains only
 * the default avatar.
 */
export function commentForm(url: string): string {
  const { user } = sessionStore;
  const avatar = `avatar=${defaultAvatar}`;
  if (!user || !isOwnSite(url)) return avatar;
  return `${avatar}&nickname=${encodeURIComponent(user.userName ?? "")}&openid=${user.uid}`;
}
