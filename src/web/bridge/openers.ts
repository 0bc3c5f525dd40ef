import { addresses } from "@/core/config/addresses";
import { NativeBridgeApi } from "@/core/host/NativeBridgeApi";
import { asText, integer, list, type RecordOf, record, text } from "@/core/record";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** The params that actions and channels share. */
export const FundParams = record({ code: text.or(""), name: text.or("") });
export const TradeParams = record({ code: text.or(""), riskLevel: integer });
export const ManagerParams = record({ managerId: asText.or("") });
export const DocumentParams = record({ title: text.or(""), url: text.or("") });
export const FundListParams = record({ fundCodeList: list(text).or([]) });
export const AdviserParams = record({ adviser: text });
export const AddressParams = record({ url: text });

/** The pages of the trade site are routes behind this address. */
export const tradePages = `${addresses.tradeSite}/#/`;

export function openWebPage(url: string, title = "橙舟"): Promise<unknown> {
  return pushPage("WebViewPage", { url, title });
}

/** The address with what has the page shown without the app's own bar. */
export function inFullScreen(url: string): string {
  return `${url}${url.includes("?") ? "&" : "?"}fullscreen=true`;
}

export function openFundDetail({ code, name }: RecordOf<typeof FundParams>): Promise<unknown> {
  return pushPage("FundDetailPage", { code, name });
}

export function openNewFund({ code }: { code: string }): Promise<unknown> {
  return pushPage("NewFundDetailPage", { code });
}

export function openArticle(id: string | number, title: string): Promise<unknown> {
  const address = `${addresses.contentSite}/cms-app/#/ArticleShare?articleId=${id}&channelCode=P0700100`;
  return openWebPage(address, title);
}

export function openGoalPlan(code: string | undefined, protocolNo: string | undefined): Promise<unknown> {
  return openWebPage(`${tradePages}mindDetail?code=${code}&protocolNo=${protocolNo}&tradeType=1`);
}

export function openManager({ managerId }: RecordOf<typeof ManagerParams>): Promise<unknown> {
  return openWebPage(`${tradePages}MangerFundsHome?id=${managerId}`);
}

export function openRewardMall(): Promise<unknown> {
  return openWebPage(`${addresses.activitySite}/retail-wuzo-h5/#/index`, "沐可兑换");
}

/** Moves the cash account from its former fund to the present one. */
export function openCashUpgrade(): Promise<unknown> {
  return openWebPage(`${tradePages}CurrencyChange?fullscreen=true`);
}

export function openDocument({ title, url }: RecordOf<typeof DocumentParams>): Promise<unknown> {
  return pushPage("PdfViewerPage", { title, url });
}

export function openFundImport({ fundCodeList }: RecordOf<typeof FundListParams>): void {
  pushPage("ImportWatchFundsPage", { codes: fundCodeList });
}

export function contactAdviser({ adviser }: RecordOf<typeof AdviserParams>): void {
  NativeBridgeApi.tell("goLinkJumpWXKF", [adviser]);
}
