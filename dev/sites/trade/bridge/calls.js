/*
 * Holds the sample calls of the bridge test page in two tables, one for message channels and one
 * for actions. A key is the name sent to the app, and its value holds the parameters, built
 * largely from the shared samples at the top. The page makes its buttons from the keys, so a new
 * entry gets a button without further work. Where a channel has a callback, its text names the
 * global function "answered" in pages.js; actions need none, because that page hands a function to
 * app.ask.
 */
import { request } from "/sites/shared/app.js";

/**
 * Entries that need more fields spread this into a new object; the others share this very object,
 * so changing it at run time would alter all of them.
 */
const fund = { code: "000003", name: "岚石创新成长混合A", riskLevel: 3 };
/**
 * Ends in "#" so that a route can follow: adding "/FundList" gives an address ending in
 * /sites/trade/#/FundList. The origin comes from the current page, so the samples work on
 * whichever host serves it.
 */
const site = `${location.origin}/sites/trade/#`;
/**
 * Serves both as the image to save and as the picture in the sharing samples, so it must be a full
 * address of an image.
 */
const picture = `${location.origin}/files/web/poster.png`;
/**
 * Both tables use this object under openPDF, which keeps the channel and the action comparable.
 */
const pdf = { title: "岚石基金隐私政策", url: `${location.origin}/files/documents/privacyPolicyAgreement.pdf` };
const adviser = { adviser: "https://work.weixin.qq.com/kfid/example" };
/** This page's address has the token and more, which the app has added and must remove before it shares the link. */
const link = { title: "岚石创新成长混合A", description: "一只看得懂的基金", link: location.href };
/**
 * The channel jumpManagerDetail spreads this and adds a picture and a QR code address;
 * managerDetail sends it as it is.
 */
const manager = { managerId: "1003" };
const article = { newsId: "110408", title: "基金定投" };
const comments = { url: `${location.origin}/sites/content/comments/` };

/** A PNG of one orange pixel. */
const dot = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mP4P9MAAARjAclqYo65AAAAAElFTkSuQmCC";

/** Channels on which web pages post messages to the app, each with an example. */
export const channels = {
  openWindow: { url: `${site}/InformationList`, title: "资讯", key: "news" },
  replaceWindow: { url: `${site}/FundList`, title: "精选基金", key: "funds" },
  closeWindow: {},
  setTitle: { title: "新的标题" },
  toast: { message: "你好，橙舟" },
  saveImage: { imageUrl: picture },
  openInputWindow: { url: `${site}/selectBank`, title: "养老金账户" },
  login: { callback: "answered" },
  register: { callback: "answered" },
  share: { url: picture, QRCodeURL: location.href },
  jumpManagerDetail: { ...manager, url: picture, QRCodeURL: `${site}/MangerFundsHome?id=1003` },
  pageResult: "网页的结果",
  newDevelopFundDetail: fund,
  fundDetail: fund,
  fundTrade: { ...fund, callback: "answered" },
  inviteFriend: {},
  entryTotalFunds: {},
  entryAIP: {},
  shareMiniApps: { url: "/pages/index/index" },
  entryNewsDetail: article,
  managerDetail: manager,
  openFundUnionAddWatchList: { fundCodeList: ["000003", "000005"] },
  customerService: {},
  checkAccountState: { riskLevel: 1, callback: "answered('可以交易')" },
  WUZOMallBuySuccess: { cardNumber: "6688 2024 0001 7316", cardPassword: "QZ7K-41MD" },
  connectAdviser: adviser,
  feedback: comments,
  openPDF: pdf,
};

/**
 * Loads the parameters of entryOrderDetail when its button is pressed. The table holds the
 * function itself: calling it there would send the request on import and store a promise in place
 * of parameters. A failed request rejects, and the page's action handler deals with that.
 */
async function latestOrder() {
  // One page of size 1 is enough, as only the first order is used.
  const { orderList } = await request("/trade/orderList?salerType=1&pageNum=1&pageSize=1");
  // With no orders, orderList[0] is undefined and the result is { orderNo: undefined } instead of
  // an exception. The list itself must be present.
  return { orderNo: orderList[0]?.orderNo };
}

/** The app's actions, each with parameters or a function that loads them. `missingAction` tests an unknown action. */
export const actions = {
  openWindow: { url: `${site}/InformationList`, title: "资讯" },
  replaceWindow: { url: `${site}/FundList`, title: "精选基金" },
  closeWindow: { value: "网页的结果" },
  closeToWindow: { key: "HomePage" },
  setTitle: { title: "新的标题" },
  showAppBar: {},
  hiddenAppBar: {},
  toast: { message: "你好，橙舟" },
  print: { text: "调试" },
  setRightActions: {
    actions: [
      { type: "text", data: "保存" },
      { type: "imageLink", data: `${location.origin}/files/web/orange.png` },
    ],
  },
  saveImage: { imageUrl: picture },
  openInputWindow: { url: `${site}/selectBank`, title: "养老金账户" },
  screensHotWebView: {},
  login: {},
  register: {},
  openPDF: pdf,
  feedback: comments,
  callAdviser: adviser,
  checkAccountState: { riskLevel: 1 },
  newDevelopFundDetail: fund,
  activityCenter: {},
  ownChoiceFunds: {},
  fundDetail: fund,
  fundTrade: fund,
  fundTradeNotCallBack: fund,
  inviteFriend: {},
  WUZOMall: {},
  entryTotalFunds: {},
  entryAIP: fund,
  entrySearchPage: {},
  entryAddRemitPage: {},
  entrySell: { ...fund, redeemable: true, convertible: true },
  entryConvert: {
    ...fund,
    redeemable: true,
    convertible: true,
    targetCode: "000005",
    targetName: "岚石消费精选混合A",
    targetRiskLevel: 3,
  },
  entryAIPDetail: { ...fund, planId: "P6000010002", tradeType: 2 },
  entryNewsDetail: article,
  managerDetail: manager,
  openFundUnionAddWatchList: { fundCodeList: ["000003", "000005"] },
  customerService: {},
  shareLink: { type: "friend", ...link },
  shareImageLink: {},
  shareImageData: { type: "moment", imageData: `data:image/png;base64,${dot}` },
  openMiniApps: { url: "/pages/index/index" },
  shareMiniApps: { title: link.title, content: link.description, path: "trade/#/FundList", image: `base64,${dot}` },
  entryNewsList: {},
  entryAddBankCard: { bankName: "江海银行", bankSerial: "JH01", capitalMode: "1" },
  entryHoldingList: {},
  entryHoldingDetail: { ...fund, salerType: "1" },
  entryRiskAssessment: {},
  entryMessageCenter: {},
  entryOrderDetail: latestOrder,
  entryFundTransactionFlow: fund,
  entryFundProfitDetail: fund,
  missingAction: {},
};
