import { isAndroid } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { isOwnSite, isWebAddress } from "../ownSites";
import { addressForItsSite } from "../page/pageAddress";
import { defaultAvatar } from "../share/defaultAvatar";

/** Opens a page on which fund managers answer the user, whom it learns by a form. On Android the host shows it. */
export function openFeedbackFromWeb(address: string | undefined): void {
  if (address === undefined || !isWebAddress(address)) return;
  const url = addressForItsSite(address);
  if (isAndroid) NativeBridgeApi.tell("openWebView", [url, "feedback", "专属点评", commentForm(url)]);
  else pushPage("FundManagerCommentPage", { url });
}

/** Other sites than ours don't learn who the user is. */
export function commentForm(url: string): string {
  const { user } = sessionStore;
  const avatar = `avatar=${defaultAvatar}`;
  if (!user || !isOwnSite(url)) return avatar;
  return `${avatar}&nickname=${encodeURIComponent(user.userName ?? "")}&openid=${user.uid}`;
}
