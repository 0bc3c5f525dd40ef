import { recordReply } from "@/core/net/BaseApi";
import { anyValue, asText, integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { get } from "./marketService";
import { FundNoticeVO } from "./notices";
import { TimelineVO } from "./timeline";
import { FundTradeFlagsVO } from "./tradeFlags";

/** The fields that all lists of new and recommended funds have in common. */
const listed = {
  change: real,
  code: text,
  label: text,
  labels: list(text),
  name: text,
  secondaryFundType: asText,
  value: real,
  fundNavWithTrade: nested(FundTradeFlagsVO).leftOut(),
};

export const AdvanceFundVO = record({ ...listed, date: text });
export type AdvanceFundVO = RecordOf<typeof AdvanceFundVO>;

/** A manager of a new fund. */
export const NewFundManagerItemVO = record({
  managerId: text,
  managerName: text,
  maxProfit: text,
  tenureManagingDays: text,
  managerAvatar: text,
});
export type NewFundManagerItemVO = RecordOf<typeof NewFundManagerItemVO>;

/** The fields of a fund whose subscription is open or begins soon, in the list and on its own page. */
const inSubscription = {
  /**
   * The last day of the subscription, as "2024.03.01" or "2024.03.01 09:00". `startSubscribeDate`, the first day, has
   * the same form.
   */
  deadline: text,
  startSubscribeDate: text,
  manager: text,
  managerAvatar: text,
  managerOutline: text,
  managerTitle: text,
  outline: text,
  recommendOutline: text,
  /** In percent. `tradeRate` is the fee now, `beforeDiscountRate` the fee before the discount. */
  tradeRate: text,
  beforeDiscountRate: text,
  onSell: truth,
  /** Whether the user wants to be reminded of the subscription. */
  open: truth,
  managerItems: list(NewFundManagerItemVO).unwritten(),
};

export const NewDevelopFundVO = record({ ...listed, ...inSubscription, advertUrl: text });
export type NewDevelopFundVO = RecordOf<typeof NewDevelopFundVO>;

export const RecommendFundVO = record({ ...listed, changeLabel: text });
export type RecommendFundVO = RecordOf<typeof RecommendFundVO>;

export const RecommendGroupVO = record({ recommendFunds: list(RecommendFundVO).leftOut(), slogan: text, title: text });
export type RecommendGroupVO = RecordOf<typeof RecommendGroupVO>;

export const NewIssuedFundsVO = record({
  advanceFunds: list(AdvanceFundVO).leftOut(),
  newDevelopFunds: list(NewDevelopFundVO).leftOut(),
  recommendFunds: list(RecommendGroupVO).leftOut(),
});
export type NewIssuedFundsVO = RecordOf<typeof NewIssuedFundsVO>;

/** The figures and trade flags of a new fund. */
export const NewFundNavVO = record({
  code: text,
  name: text,
  fundType: integer,
  secondaryFundType: integer,
  riskLevel: integer,
  cashFundCode: truth,
  value: real,
  change: real,
  navDate: text,
  nav: real,
  labels: list(anyValue).unwritten(),
  weekChange: real,
  fromStartChange: real,
  fundStatus: text,
  purchasable: truth,
  subscribable: truth,
  investPlanable: truth,
  redeemable: truth,
  convertible: truth,
  userHolding: truth,
  updating: truth,
  updateTime: text,
});
export type NewFundNavVO = RecordOf<typeof NewFundNavVO>;

export const NewFundDetailVO = record({
  ...inSubscription,
  cashFundCode: truth,
  code: text,
  labels: list(text),
  managerId: text,
  maxProfit: text,
  name: text,
  notices: list(FundNoticeVO).leftOut(),
  /** The first and last day of the subscription in one text. */
  raiseStartEndTime: text,
  riskLevel: integer,
  secondaryFundType: integer,
  tenureManagingDays: text,
  timeLine: nested(TimelineVO).leftOut(),
  fundNavWithTrade: nested(NewFundNavVO).leftOut(),
});
export type NewFundDetailVO = RecordOf<typeof NewFundDetailVO>;

export const newFundsApi = {
  /** Loads funds that can be subscribed to now or soon, and other funds as recommendations. */
  getNewIssuedFunds: () => get("/market/fund/newIssued", recordReply(NewIssuedFundsVO)),

  getNewFundDetail: (productCode: string) =>
    get("/market/fund/newIssuedDetail", recordReply(NewFundDetailVO), { productCode }),
};
