import { recordReply } from "@/core/net/BaseApi";
import { asText, Field, integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { doubleText } from "@/core/text";
import { AssetAllocationVO, IndustryAllocationVO, TopHoldingVO } from "./holdings";
import { ManagerTenureVO } from "./managers";
import { get } from "./marketService";
import { NavHistoryPointVO, StageGainVO } from "./netValues";
import { ArticleVO } from "./news";
import { FundDividendVO, FundNoticeVO } from "./notices";
import { FundTradeFlagsVO } from "./tradeFlags";
import { TradeRuleGroupVO } from "./tradingRules";

/** A label of a fund. Its colours are texts of hexadecimal digits. */
export const FundLabelVO = record({ text, textColor: text, bgColor: text });
export type FundLabelVO = RecordOf<typeof FundLabelVO>;

/** The figures at the top of a fund's page. */
export const FundQuotationVO = record({
  leftValue: real.or(0),
  rightValue: text,
  rightValueExt: text,
  leftLabel: text,
  rightLabel: text,
  hotSale: truth,
  saleLabel: text,
  fundNavWithTrade: nested(FundTradeFlagsVO).leftOut(),
  labels: list(FundLabelVO).leftOut(),
});
export type FundQuotationVO = RecordOf<typeof FundQuotationVO>;

/** The user's holding of the fund. */
export const FundUserHoldingVO = record({
  amount: text,
  dayProfit: text,
  totalProfit: text,
  /** Whether a part of the holding was bought from an agency, another company that sells the house's funds. */
  hasCommissionBasis: truth,
  /** In yuan. The part that was bought from the fund house itself. */
  directHoldingAmount: real.or(0),
  channelLabel: text,
});
export type FundUserHoldingVO = RecordOf<typeof FundUserHoldingVO>;

export const FundSpecialDataVO = record({ key: text, usValue: text, otherValue: text });
export type FundSpecialDataVO = RecordOf<typeof FundSpecialDataVO>;

export const ForumInfoVO = record({ boardId: integer, hasUpdated: truth.or(false) });
export type ForumInfoVO = RecordOf<typeof ForumInfoVO>;

/** A percentage, which the back-end sends as a text or a number. */
const share = new Field<string>(
  (value) => (typeof value === "number" ? doubleText(value) : asText.read(value)),
  (value) => value,
);

export const FundDetailVO = record({
  quotationData: nested(FundQuotationVO).leftOut(),
  holdingData: nested(FundUserHoldingVO).leftOut(),
  specialDataList: list(FundSpecialDataVO).leftOut(),
  stageGains: list(StageGainVO).leftOut(),
  /** The net values of the latest days. */
  historyNetWorth: list(NavHistoryPointVO).leftOut(),
  tradeRule: nested(TradeRuleGroupVO).leftOut(),
  createDate: text,
  fundScale: text,
  managers: list(ManagerTenureVO).leftOut(),
  labels: list(text),
  forumInfo: nested(ForumInfoVO).unwritten(),
  asset: nested(AssetAllocationVO).leftOut(),
  industry: nested(IndustryAllocationVO).leftOut(),
  stockPercent: share,
  fundPercent: share,
  topStocks: list(TopHoldingVO).leftOut(),
  topFunds: list(TopHoldingVO).leftOut(),
  newsInfoList: list(ArticleVO).leftOut(),
  /** Whether the fund is a rolling fund: shares that aren't sold at the end of a period are held for another one. */
  rollProduct: truth,
  supportEstimate: truth.unwritten(),
  noticeData: nested(FundNoticeVO).leftOut(),
  bonusData: nested(FundDividendVO).leftOut(),
  noticeDataList: list(FundNoticeVO).leftOut(),
  bonusDataList: list(FundDividendVO).leftOut(),
  /** In percent. `originTradeRate` is the purchase fee before the discount, `currentTradeRate` the fee now. */
  originTradeRate: text,
  currentTradeRate: text,
  /** How many users have bought the fund. */
  havingTradeAccountNum: text,
  lockupDesc: text,
});
export type FundDetailVO = RecordOf<typeof FundDetailVO>;

export const fundDetailApi = {
  /** Loads everything for a fund's page, including the user's own holding. */
  getFundDetail: (productCode: string) => get("/market/fund/detail", recordReply(FundDetailVO), { productCode }),
};
