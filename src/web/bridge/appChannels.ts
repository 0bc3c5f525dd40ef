import { asText, record, text } from "@/core/record";
import { openOnlineService } from "@/ui_kit/onlineService";
import { webFeatures } from "../features";
import { openFeedbackFromWeb } from "../funds/managerComments";
import { openTotalFunds } from "../funds/totalFunds";
import { openMiniProgram } from "../share/webShares";
import { openArticle, openDocument, openManager, openRewardMall } from "../webPages";
import type { Caller } from "./Caller";
import { type JsChannel, registerChannel, withMessage } from "./jsChannels";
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
} from "./openers";

const TradeMessage = record({ code: fundCode.or(""), riskLevel, callback: text });
const ArticleMessage = record({ newsId: asText.or(""), title: asText.or("文章详情") });
const CardMessage = record({ cardNumber: asText.or(""), cardPassword: asText.or("") });

/** Answers with the order number. A callback that is a whole call, such as "done()", is run as it is. */
function answerOrder(caller: Caller, callback: string | undefined, orderNo: string): void {
  if (callback?.includes("(") && callback.includes(")")) caller.run(callback);
  else caller.answer(callback, orderNo);
}

/**
 * Channels that some pages use instead of actions. Most do the same as the action of their name, but don't answer when
 * the user closes the opened page. Some do something else, such as `entryAIP`. Existing pages rely on these
 * differences.
 */
const appChannels: Record<string, JsChannel> = {
  newDevelopFundDetail: withMessage(FundParams, (_, fund) => openNewFund(fund)),
  fundDetail: withMessage(FundParams, (_, fund) => openFundDetail(fund)),
  fundTrade: withMessage(TradeMessage, (caller, { code, riskLevel, callback }) =>
    webFeatures.entryFundPurchaseSubscribePage(code, riskLevel, (hasBought, orderNo) => {
      caller.page.uncover();
      if (hasBought) answerOrder(caller, callback, orderNo);
    }),
  ),
  inviteFriend: () => openRewardMall(),
  entryTotalFunds: () => openTotalFunds(),
  entryAIP: () => openTotalFunds(),
  shareMiniApps: withMessage(AddressParams, (_, { url }) => openMiniProgram(url)),
  entryNewsDetail: withMessage(ArticleMessage, (_, { newsId, title }) => openArticle(newsId, title)),
  managerDetail: withMessage(ManagerParams, (_, manager) => openManager(manager)),
  openFundUnionAddWatchList: withMessage(FundListParams, (_, funds) => openFundImport(funds)),
  customerService: () => openOnlineService(),
  checkAccountState: withMessage(TradeMessage, (caller, { riskLevel, callback }) =>
    webFeatures.checkBeforeTrade(() => callback && caller.run(callback), riskLevel),
  ),
  WUZOMallBuySuccess: withMessage(CardMessage, ({ page }, { cardNumber, cardPassword }) =>
    webFeatures.showExchangedCardsDialog(cardNumber, cardPassword, () => page.close()),
  ),
  connectAdviser: withMessage(AdviserParams, (_, params) => contactAdviser(params)),
  feedback: withMessage(AddressParams, (_, { url }) => openFeedbackFromWeb(url)),
  openPDF: withMessage(DocumentParams, (_, document) => openDocument(document)),
};

export function registerAppJsChannels(): void {
  for (const [name, channel] of Object.entries(appChannels)) registerChannel(name, channel);
}
