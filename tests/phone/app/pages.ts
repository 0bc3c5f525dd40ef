import { TradeApi } from "@/api/trade/TradeApi";
import { gallerySections } from "@/app/gallery/GalleryPage";
import { tabsInOrder } from "@/app/home/tabs";
import { addresses } from "@/core/config/addresses";
import { Lifetime } from "@/core/Lifetime";
import { FeeEstimator } from "@/features/trade/terms/FeeEstimator";
import type { PageArguments, PageName } from "@/ui_kit/navigation/pages";

type Example<N extends PageName> = PageArguments<N> | (() => Promise<PageArguments<N>>);
type NeedsArguments = { [N in PageName]: undefined extends PageArguments<N> ? never : N }[PageName];

const batch = [fund("000003"), fund("000005")].map((one) => ({ ...one, amount: 1000, oneClickBuy: true }));

/**
 * The arguments with which tests open each page on the simulated phones. A page with several examples is opened with
 * each of them. Pages that need no arguments may be left out.
 */
const examples: { [N in NeedsArguments]: Example<N>[] } & { [N in PageName]?: Example<N>[] } = {
  HomePage: tabsInOrder.map((initTab) => ({ initTab })),
  GalleryPage: gallerySections.map(({ title }) => ({ section: title })),

  FundDetailPage: [fund("000003"), fund("000233"), fund("000101")],
  FundTrendChartPage: [{ ...fund("000003"), period: 4, points: [], markers: [] }],
  MoneyFundTrendChartPage: [{ ...fund("000233"), period: 1, points: [], isYield: true, seriesName: "七日年化" }],
  NavHistoryPage: [
    { code: "000003", isMoneyFund: false },
    { code: "000233", isMoneyFund: true },
  ],
  StageGainsPage: [{ code: "000003", isMoneyFund: false }],
  FeatureDataPage: [
    {
      fundName: "岚石创新成长混合A",
      marketData: [{ name: "近一年涨跌幅", value: "12.30%" }],
      userData: [{ name: "持有用户数", value: "3.2万" }],
      profitChances: [{ name: "持有满一年", value: "71.5%" }],
    },
  ],
  FundManagersPage: [{}],
  TradingRulesPage: [{ code: "000003" }, { code: "000003", initialTab: 1 }],

  SearchMoreResultsPage: [{ keyword: "岚石" }],
  TotalFundsPage: [{ investPlanableOnly: false }],
  NewFundDetailPage: [{ code: "000285" }],

  HoldingDetailPage: [{ ...fund("000003"), showDetailLink: true }, fund("000233")],
  FundProfitDetailPage: [{ code: "000003" }],
  DividendMethodPage: [{ code: "000003", dividendTypeCode: "1", modifiable: true }],

  PurchasePage: [{ code: "000003" }, { code: "000233" }],
  ImportWatchFundsPage: [{ codes: ["000003", "000005", "000009"] }],
  BatchPurchasePage: [{ requests: [fund("000003"), fund("000005")], riskLevel: 2 }],
  BatchOrderConfirmPage: [
    async () => ({
      items: batch,
      riskLevel: 2,
      fees: batch.map(() => new FeeEstimator(new Lifetime())),
      payment: (await TradeApi.applyBatchPurchase(batch)).userPayments?.[0] ?? { recentUsed: false },
      tradeTerms: { checkOrder: async () => true, checkAgain: async () => true },
      seen: () => ({}),
    }),
  ],
  BatchPayResultPage: [
    { items: batch, result: { purchaseResultList: [{ code: "00000" }, { code: "1", message: "余额不足" }] } },
  ],
  ShareSelectionPage: [sale],
  SellConvertPage: [async () => ({ ...(await sale()), holding: await holdingForSale() })],
  TargetFundPickerPage: [
    async () => ({ ...fund("000003"), tradeAccountNo: (await holdingForSale()).tradeAccountNo ?? "" }),
  ],

  TradeResultPage: [lastOrder],
  OrderDetailPage: [lastOrder],
  TransactionRecordsPage: [{ code: "" }],
  AIPManagerPage: [undefined, { initialTab: 1 }],
  AipPlanDetailPage: [() => plan(false)],
  AipPlanEditPage: [fund("000003")],
  TerminatedAipPlanDetailPage: [() => plan(true)],

  TaRiskAssessmentPage: [{}, { riskAbility: "03" }],
  TAPasswordSetPage: [{ title: "设置交易密码", params: { jumpType: "3", oldPasswd: "246810" } }],
  OpeningBankCardPage: [{ params: { certificateNo: "900101199908240449", custName: "叶新桐" }, isResumed: false }],

  BindMobilePage: [{ title: "绑定手机号", purpose: "mobileBinding" }],
  SetLoginPasswordPage: [{ purpose: "registration", mobile: "13911111111" }],
  SmsCodePage: [{ title: "验证手机号", mobile: "13800000001", purpose: "tradePasswordRecovery" }],
  LinkFundAccountPage: [
    {
      title: "关联基金账户",
      gateMode: true,
      certificate: "900101********0439",
      mobile: "13800000004",
      custName: "沈归舟",
    },
  ],
  LinkTradePasswordPage: [{ certificateNo: "900101197405140439", mobile: "13800000004" }],
  PersonalCardAuthInfoPage: [
    {
      idCard: {
        custName: "林青山",
        certificateNo: "900101198003030038",
        expireDate: "20360630",
        gender: "1",
        address: "上海市浦东新区",
      },
    },
  ],
  OpeningPersonalInfoPage: [{ draft: {}, isResumed: false }],
  BindEmailPage: [{ password: "246810" }],

  SmsReceivableCheckPage: [{ mobile: "13800000001" }],
  NewPhonePage: [{ oldMobile: "13800000001" }],
  VerifyTradePasswordForPhonePage: [{ flow: "accountMobileChangeByPassword", mobile: "13800000001" }],
  SetNewPhonePage: [{ identitySerialNo: "1" }],
  VerifyRealNamePhonePage: [{ title: "忘记交易密码", subtitle: "请验证您的身份", purpose: "tradePasswordRecovery" }],
  IdentityVerificationPage: [{ mobile: "13800000001", value: "1", flow: "accountMobileChange" }],
  VerifyBankCardPage: [
    {
      cards: [{ displayName: "江海银行(0001)", bankSerial: "1" }],
      custName: "林青山",
      certificateNo: "900101198003030038",
      mobile: "13800000001",
    },
  ],
  AvatarCropPage: [{ photo: { uri: `${addresses.files}/web/orange.png`, width: 3000, height: 4000, size: 3_000_000 } }],
  NicknamePage: [{ title: "昵称", rule: "4-16个字符" }],
  TradePasswordCheckPage: [{ currentEmail: "lin@example.com" }],
  MessageListPage: [
    { msgType: "3", title: "交易提醒" },
    { msgType: "1", title: "系统通知" },
  ],
  MessageDetailPage: [
    {
      message: {
        messageTitle: "系统维护通知",
        messageContent: "本周六凌晨维护，届时无法交易。",
        messageDate: "2026-03-18 10:00:00",
      },
    },
  ],

  WebViewPage: [{ url: `${addresses.tradeSite}/bridge/`, title: "网页" }],
  SharePanel: [
    { url: "https://www.lanshifund.example", linkTitle: "岚石基金", linkContent: "一起看看" },
    { url: `${addresses.files}/web/poster.png`, qrCodeUrl: "https://www.lanshifund.example" },
  ],
  FundManagerCommentPage: [{ url: addresses.tradeSite }],
  HelpVideoPlayerPage: [{ url: `${addresses.files}/user/videos/help.mp4` }],
  PdfViewerPage: [
    { title: "用户协议", url: `${addresses.documents}/userAgreement.pdf`, shareable: true },
    { title: "空" },
  ],
};

function fund(code: string): { code: string; name: string } {
  return { code, name: "岚石创新成长混合A" };
}

async function sale(): Promise<PageArguments<"ShareSelectionPage">> {
  const { code, name } = fund("000003");
  const applyData = await TradeApi.applyRedeemConvert(code, name);
  return { applyData, redeemable: true, convertible: true, fromAppEntry: true };
}

async function holdingForSale() {
  const { applyData } = await sale();
  return applyData.redeemTradeApplyVO?.fundChannels?.[0] ?? {};
}

async function lastOrder(): Promise<{ orderNo: string }> {
  const { orderList: [order] = [] } = await TradeApi.getOrderList({ fundCode: "", salerType: "1", pageNum: 1 });
  return { orderNo: order?.orderNo ?? "" };
}

async function plan(ended: boolean): Promise<PageArguments<"AipPlanDetailPage">> {
  const [{ code = "", name = "", protocolNo = "", tradeType = 0 } = {}] = await TradeApi.getAipList("", { ended });
  return { code, name, protocolNo, tradeType };
}

export function countExamples(name: PageName): number {
  return examples[name]?.length ?? 1;
}

export async function exampleOf(name: PageName, index = 0): Promise<unknown> {
  const example: unknown = examples[name]?.[index];
  return typeof example === "function" ? example() : example;
}
