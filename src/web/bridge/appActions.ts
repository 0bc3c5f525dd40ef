/*
 * Lets web pages open the app's pages, trade and share by sending named messages. An action gets
 * the caller, the message's parameters and the name of a callback. The record types at the top
 * describe the parameters, and the table pairs them with the functions that do the work. `opening`
 * and `openingWith` answer the web page once the opened page has closed, while plain arrows around
 * `pushPage` send no answer. The table takes effect when the function at the end registers it.
 */
import { Analytics } from "@/core/Analytics";
import { asInteger, asText, type RecordType, record } from "@/core/record";
import { sessionStore } from "@/core/store/SessionStore";
import { pushPage, resetToPage } from "@/ui_kit/navigation/navigation";
import { openOnlineService } from "@/ui_kit/onlineService";
import { webFeatures } from "../features";
import { openFeedbackFromWeb } from "../funds/managerComments";
import { openTotalFunds } from "../funds/totalFunds";
import { openMiniProgram, shareImageFromWeb, shareLinkFromWeb, shareMiniProgramFromWeb } from "../share/webShares";
import { openArticle, openDocument, openManager, openRewardMall, openWebPage, tradePages } from "../webPages";
import { type JockeyAction, registerJockeyAction, withParams } from "./jockeyActions";
import { answerSession, answerToken, logInFor } from "./login";
import {
  AddressParams,
  AdviserParams,
  contactAdviser,
  DocumentParams,
  FundListParams,
  FundParams,
  fundCode,
  ManagerParams,
  openFundDetail,
  openFundImport,
  openNewFund,
  riskLevel,
  TradeParams,
} from "./openers";
import { ConversionParams, SaleParams } from "./sellConvert";

const PlanTradeParams = record({ code: fundCode.or(""), name: asText.or(""), riskLevel });
/**
 * `planId` reaches the plan's page as `protocolNo`. The other three fields keep their names.
 */
const PlanParams = record({
  code: fundCode.or(""),
  name: asText.or(""),
  planId: asText.or(""),
  tradeType: asInteger.or(0),
});
/**
 * The fallback title is passed on to `openArticle` like a title from the message.
 */
const ArticleParams = record({ newsId: asText.or(""), title: asText.or("橙舟") });
/**
 * The whole record goes to the page unchanged, so these field names belong both to the web message
 * and to the page's parameters. Renaming one breaks both sides.
 */
const CardParams = record({ bankName: asText.or(""), bankSerial: asText.or(""), capitalMode: asText.or("") });
const HoldingParams = record({ code: fundCode.or(""), name: asText.or(""), salerType: asText.or("") });
const OrderParams = record({ orderNo: asText.or("") });

/** Returns an action that opens a page, and answers the web page when the user has closed the opened one. */
function opening(open: () => Promise<unknown> | undefined): JockeyAction {
  // The message's parameters are ignored. No answer is sent if `open` returns `undefined` or its
  // promise fails. The answer carries no values, so a callback named `done` is called as
  // `done();`.
  return (caller, _, callback) => open()?.then(() => caller.answer(callback));
}

/**
 * The counterpart of `opening` for pages that need parameters. `T` ties the record to `open`, so
 * an opener that expects other fields doesn't compile. Here `open` must return a promise.
 */
function openingWith<T>(type: RecordType<T>, open: (params: T) => Promise<unknown>): JockeyAction {
  return withParams(type, (caller, params, callback) => open(params).then(() => caller.answer(callback)));
}

/** The actions by which web pages use the app. Those that concern the web page itself are in pageActions.ts. */
const appActions: Record<string, JockeyAction> = {
  // The user
  login: (caller, _, callback) => answerSession(caller, callback),
  register: (caller, _, callback) => logInFor(caller, callback, "RegisterPage"),
  checkAccountState: withParams(TradeParams, (caller, { riskLevel }, callback) =>
    webFeatures.checkBeforeTrade(() => answerToken(caller, callback), riskLevel),
  ),
  entryRiskAssessment: opening(() => pushPage("RiskQuestionnairePage")),
  entryAddBankCard: openingWith(CardParams, (card) => pushPage("BindBankCardPage", card)),
  entryAddRemitPage: () => pushPage("RemittanceOpenPage"),
  // The session is checked when the message arrives, not when the table is built, so a login in
  // between counts.
  entryMessageCenter: () => pushPage(sessionStore.isLoggedIn ? "MessageCenterPage" : "UserPasswordLogonPage"),

  // Funds
  fundDetail: openingWith(FundParams, openFundDetail),
  newDevelopFundDetail: openingWith(FundParams, openNewFund),
  managerDetail: openingWith(ManagerParams, openManager),
  ownChoiceFunds: () => pushPage("WatchListPage"),
  openFundUnionAddWatchList: withParams(FundListParams, (_, params) => openFundImport(params)),
  entryTotalFunds: opening(() => openTotalFunds()),
  entrySearchPage: () => pushPage("FundSearchPage"),

  // Trading
  fundTrade: withParams(TradeParams, (caller, { code, riskLevel }, callback) =>
    webFeatures.entryFundPurchaseSubscribePage(code, riskLevel, (_, orderNo) => {
      // Comes before the answer, so that the pages of the purchase are told to close before the
      // web page's callback runs.
      caller.page.uncover();
      // With the callback `paid` and the order number "17", the web page runs `paid("17");`.
      caller.answer(callback, orderNo);
    }),
  ),
  fundTradeNotCallBack: withParams(TradeParams, (_, { code, riskLevel }) =>
    webFeatures.entryFundPurchaseSubscribePage(code, riskLevel),
  ),
  entryAIP: withParams(PlanTradeParams, (_, { code, name, riskLevel }) => {
    webFeatures.entryAipPage(code, name, riskLevel);
    Analytics.onEvent("FundDetailEntryFundAIPClick", { code });
  }),
  entrySell: withParams(SaleParams, (_, sale) => webFeatures.sellOrConvert(sale)),
  entryConvert: withParams(ConversionParams, (_, conversion) => webFeatures.sellOrConvert(conversion)),

  // Holdings, plans and orders
  entryHoldingList: () => resetToPage("HomePage", { initTab: "my" }),
  entryHoldingDetail: openingWith(HoldingParams, (holding) =>
    pushPage("HoldingDetailPage", { ...holding, showDetailLink: true }),
  ),
  entryAIPDetail: openingWith(PlanParams, ({ planId, ...plan }) =>
    pushPage("AipPlanDetailPage", { ...plan, protocolNo: planId }),
  ),
  entryOrderDetail: openingWith(OrderParams, (order) => pushPage("OrderDetailPage", order)),
  entryFundTransactionFlow: withParams(FundParams, (_, { code }) => {
    pushPage("TransactionRecordsPage", { code });
    // Counted right after the push, without waiting for the user to close the page.
    Analytics.onEvent("HoldingDetailEntryTransactionFlowClick", { code });
  }),
  entryFundProfitDetail: withParams(FundParams, (_, { code }) => {
    pushPage("FundProfitDetailPage", { code });
    Analytics.onEvent("HoldingDetailEntryProfitDetailClick", { code });
  }),

  // Reading, activities and help
  entryNewsList: opening(() => openWebPage(`${tradePages}InformationList`)),
  entryNewsDetail: withParams(ArticleParams, (_, { newsId, title }) => openArticle(newsId, title)),
  openPDF: openingWith(DocumentParams, openDocument),
  activityCenter: () => pushPage("ActivityCenterPage"),
  inviteFriend: opening(openRewardMall),
  WUZOMall: opening(openRewardMall),
  feedback: withParams(AddressParams, (_, { url }) => openFeedbackFromWeb(url)),
  callAdviser: withParams(AdviserParams, (_, params) => contactAdviser(params)),
  // The arrow keeps the caller, the parameters and the callback from being passed to
  // `openOnlineService` as arguments.
  customerService: () => openOnlineService(),

  // WeChat
  shareLink: shareLinkFromWeb,
  /** Does nothing, because pictures are shared only as data. Some pages still send this action. */
  shareImageLink: () => {},
  shareImageData: shareImageFromWeb,
  openMiniApps: withParams(AddressParams, (_, { url }) => openMiniProgram(url)),
  shareMiniApps: shareMiniProgramFromWeb,
};

/**
 * The table's keys become the names that web pages must send, so renaming a key cuts off the pages
 * that still use the old one.
 */
export function registerAppJockeyActions(): void {
  for (const [name, action] of Object.entries(appActions)) registerJockeyAction(name, action);
}
