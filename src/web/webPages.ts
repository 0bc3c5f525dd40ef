import { addresses } from "@/core/config/addresses";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** The beginning of the addresses of the trade site's pages. The name of a page follows, such as "FundList". */
export const tradePages = `${addresses.tradeSite}/#/`;

export function openWebPage(url: string, title = "橙舟"): Promise<unknown> {
  return pushPage("WebViewPage", { url, title });
}

/** Returns the address with the parameter that hides the app bar. */
export function inFullScreen(url: string): string {
  return `${url}${url.includes("?") ? "&" : "?"}fullscreen=true`;
}

export function openArticle(id: string | number, title: string): Promise<unknown> {
  const address = `${addresses.contentSite}/cms-app/#/ArticleShare?articleId=${id}&channelCode=P0700100`;
  return openWebPage(address, title);
}

export function openGoalPlan(code: string | undefined, protocolNo: string | undefined): Promise<unknown> {
  return openWebPage(`${tradePages}mindDetail?code=${code}&protocolNo=${protocolNo}&tradeType=1`);
}

export function openManager({ managerId }: { managerId: string }): Promise<unknown> {
  return openWebPage(`${tradePages}MangerFundsHome?id=${managerId}`);
}

export function openRewardMall(): Promise<unknown> {
  return openWebPage(`${addresses.activitySite}/retail-wuzo-h5/#/index`, "沐可兑换");
}

/** Opens the page that moves the cash account 泉钱袋 from its former fund to its current one. */
export function openCashUpgrade(): Promise<unknown> {
  return openWebPage(`${tradePages}CurrencyChange?fullscreen=true`);
}

export function openDocument(document: { title: string; url: string }): Promise<unknown> {
  return pushPage("PdfViewerPage", document);
}
