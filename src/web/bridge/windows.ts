import { isAndroid, isIos } from "@/core/host/host";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { asText, type RecordOf, record, text } from "@/core/record";
import { pushPage, pushReplacementPage } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { isWebAddress } from "../ownSites";
import { addressForItsSite } from "../page/pageAddress";
import type { WebPage } from "./Caller";

/** `key` names the new window, so that a page can later close all pages above that window. */
export const WindowMessage = record({ url: text, title: asText, key: asText.or("null") });
type WindowMessage = RecordOf<typeof WindowMessage>;

export function openWindow({ url, title, key }: WindowMessage): void {
  if (url) pushPage("WebViewPage", { url, title, windowName: key });
}

/** Opens a web page in place of the page that called, or above that page if it can't be replaced. */
export function replaceWindow(caller: WebPage, args: PageArguments<"WebViewPage">): Promise<unknown> {
  return caller.isReplaceable ? pushReplacementPage("WebViewPage", args) : pushPage("WebViewPage", args);
}

/** Opens a web page with text inputs. Android's keyboard works better with the web view of the phone's native code. */
export function openInputWindow(message: WindowMessage): void {
  if (isIos) openWindow(message);
  else if (isAndroid && message.url && isWebAddress(message.url)) {
    NativeBridgeApi.tell("openWebView", [addressForItsSite(message.url), "default", message.title ?? null]);
  }
}

/** Closes all pages above the topmost page with this name. Does nothing if no page has the name. */
export function closeToWindow(key: string): void {
  const nameOf = (page: { name: string; args: unknown }) =>
    (page.args as { windowName?: string } | undefined)?.windowName ?? page.name;
  pageStack.open.findLast((page) => nameOf(page) === key)?.closeAbove();
}
