import { isAndroid, isIos } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { asText, type RecordOf, record, text } from "@/core/record";
import { pushPage, pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { isWebAddress } from "../ownSites";
import { addressForItsSite } from "../page/pageAddress";
import type { WebPage } from "./Caller";

/** `key` names the new window, so that a page can close down to it later. */
export const WindowMessage = record({ url: text, title: asText, key: asText.or("null") });
type WindowMessage = RecordOf<typeof WindowMessage>;

export function openWindow({ url, title, key }: WindowMessage): void {
  if (url) pushPage("WebViewPage", { url, title, windowName: key });
}

/** Opens a page in place of the caller, or above it where the caller is no page of its own. */
export function replaceWindow(caller: WebPage, args: PageArguments<"WebViewPage">): Promise<unknown> {
  return caller.isReplaceable ? pushReplacementPage("WebViewPage", args) : pushPage("WebViewPage", args);
}

/** Opens a page with much to type in. On Android the host shows it, whose web view gets along with the keyboard. */
export function openInputWindow(message: WindowMessage): void {
  if (isIos) openWindow(message);
  else if (isAndroid && message.url && isWebAddress(message.url)) {
    NativeBridgeApi.tell("openWebView", [addressForItsSite(message.url), "default", message.title ?? null]);
  }
}

/** Closes all above the nearest page of that name. Without one nothing closes. */
export function closeToWindow(key: string): void {
  const nameOf = (page: { name: string; args: unknown }) =>
    (page.args as { windowName?: string } | undefined)?.windowName ?? page.name;
  pageStack.open.findLast((page) => nameOf(page) === key)?.closeAbove();
}
