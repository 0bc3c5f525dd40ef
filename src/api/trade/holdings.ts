import { cashFundCode } from "@/core/config/cashFunds";
import { Big } from "@/core/decimal";
import { type ReplyReader, recordReply, successReply } from "@/core/net/BaseApi";
import { asText, Field, integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { ArticleVO } from "../market/news";
import { FundTradeFlagsVO } from "../market/tradeFlags";
import { get, submit } from "./tradeService";

/** Totals of the asset overview. Amounts, profits and rates are texts as the back-end formats them. */
export const UserHoldingDataVO = record({
  holdingProfit: text,
  latestProfit: text,
  navDate: text,
  totalHolding: text,
  totalProfit: text,
  tradePromote: text,
  channelSalePromote: text,
  updateState: text,
  /** In yuan. Purchases that haven't been confirmed yet. */
  notConfirmed: real,
});
export type UserHoldingDataVO = RecordOf<typeof UserHoldingDataVO>;

/** A number, read as a text with two decimals. */
const amountText = new Field<string>(
  (value) => Big(real.read(value)).toFixed(2),
  (value) => value,
);

/** The assets of one product group: "1" the cash account, "2" funds, "3" pension, "4" high-end products. */
export const HoldingGroupItemVO = record({ fundGroup: text, holdingAssets: amountText.or("--"), latestProfit: real });
export type HoldingGroupItemVO = RecordOf<typeof HoldingGroupItemVO>;

const ProductUpgradeFundVO = record({
  code: text,
  name: text,
  label: text,
  refChangeLabel: text,
  refChangeValue: real,
});

/** A fund, and the fund that replaces it. */
export const ProductUpgradeVO = record({
  source: nested(ProductUpgradeFundVO),
  target: nested(ProductUpgradeFundVO),
});
export type ProductUpgradeVO = RecordOf<typeof ProductUpgradeVO>;

export const HoldingFundInfoVO = record({
  code: text,
  name: text,
  hasUpdateToday: truth,
  holdingAssets: text,
  holdingProfit: text,
  holdingProfitRate: text,
  toBeConfirmedAmount: text,
  updateState: text,
  latestProfit: text,
  latestProfitRate: text,
  tradePromote: text,
  channelLabel: text,
  /** A label such as 定投中 if a regular investment plan for the fund is running, otherwise empty. */
  aipLabel: text,
  newsInfo: nested(ArticleVO).leftOut(),
  productUpgrade: nested(ProductUpgradeVO).unwritten(),
  accreditedLabel: text,
});
export type HoldingFundInfoVO = RecordOf<typeof HoldingFundInfoVO>;

export const CashFundNavVO = record({ code: text, name: text, yearChange: real, sevenDayAnnualYield: real });
export type CashFundNavVO = RecordOf<typeof CashFundNavVO>;

export const UserHoldingSummaryVO = record({
  holdingFundInfoList: list(HoldingFundInfoVO).leftOut(),
  /** Funds for accredited investors, which `holdingFundInfoList` doesn't contain. */
  accreditedFundInfoList: list(HoldingFundInfoVO).leftOut(),
  groupItems: list(HoldingGroupItemVO).leftOut(),
  userHoldingData: nested(UserHoldingDataVO).leftOut(),
  /** Whether the user has a plan whose fund is too risky for them. */
  unMatchAipPlan: truth.or(false),
  cashFundNavWithTrade: nested(CashFundNavVO),
});
export type UserHoldingSummaryVO = RecordOf<typeof UserHoldingSummaryVO>;

/** The part of a holding that was bought by savings goals (目标智投). */
export const SmartHoldingVO = record({
  smartHoldingAmount: real.or(0),
  containMultiHolding: truth.or(false),
  /** Identifies the goal. Only used if there is a single goal. */
  protocolNo: text,
});
export type SmartHoldingVO = RecordOf<typeof SmartHoldingVO>;

/** The `salerCode` of the fund house itself. Others belong to agencies that sell its funds. */
export const DIRECT_CHANNEL = "483";

/** The part of a user's holding of a fund that was bought from one seller, the fund house or an agency. */
export const ChannelFundDetailVO = record({
  availablePortion: text,
  convertible: truth,
  dividendTypeCode: text,
  dividendTypeName: text,
  holdingAmount: text,
  holdingCostPrice: text,
  holdingPortion: text,
  holdingProfit: text,
  holdingProfitRate: text,
  investPlan: truth,
  investPlanable: truth,
  labels: list(text),
  latestProfit: text,
  latestProfitRate: text,
  monetary: truth,
  netWorth: text,
  netWorthDate: text,
  purchasable: truth,
  redeemable: truth,
  salerCode: text,
  salerName: text,
  subscribable: truth,
  toBeConfirmedAmount: text,
  totalProfit: text,
  smartHolding: nested(SmartHoldingVO),
});
export type ChannelFundDetailVO = RecordOf<typeof ChannelFundDetailVO>;

/** What happens to a tranche at the end of its period. */
export const RedeemWay = { rollOver: "0", redeem: "1" } as const;

/** A tranche: shares of a rolling fund that were bought together, and so have the same period. */
export const RollFundDetailVO = record({
  expireDate: text,
  availableShare: asText,
  /** Shares that will be sold at the end of the period. */
  freezeShare: asText,
  redeemWay: asText,
  branchCode: text,
  fundCode: text,
  moneyAccount: text,
  /** The day by which the money of a sale has arrived. */
  arriveDate: text.or("").unwritten(),
  /** The day on which the tranche can be sold. */
  openDate: text.or("").unwritten(),
  payBranch: text,
  /** Identifies the booked sale, so that it can be cancelled. */
  serialNo: text,
  /** Days until the period ends. `undefined` while the tranche is being confirmed. */
  rollPeriodDays: integer,
  /** True if the user can't change now what happens at the end of the period (`redeemWay`). */
  redeemFlag: truth,
  /** Identifies the tranche at the registrar, so that its sale can be booked. */
  taSerialNo: text,
  hideButton: truth,
});
export type RollFundDetailVO = RecordOf<typeof RollFundDetailVO>;

export const HoldingFundDetailVO = record({
  channelFundDetails: list(ChannelFundDetailVO).leftOut(),
  fundCode: text.unwritten(),
  fundName: text,
  labels: list(text),
  hasAip: truth,
  /** In yuan. The part that was bought from the fund house itself. */
  directHoldingAmount: real.or(0),
  thirdPartyOnly: truth,
  fundNavWithTrade: nested(FundTradeFlagsVO).leftOut(),
  rollFundDetails: list(RollFundDetailVO).leftOut(),
});
export type HoldingFundDetailVO = RecordOf<typeof HoldingFundDetailVO>;

/** Reads the data as a text, or `undefined` if there is none. */
const textReply: ReplyReader<string | undefined> = {
  fromEnvelope: ({ data }) => (data === undefined || data === null ? undefined : asText.read(data)),
};

export const holdingsApi = {
  getUserHoldingSummary: () =>
    get(
      "/holding/userHoldingSummary",
      recordReply(UserHoldingSummaryVO),
      { withHoldingFundInfoList: false, salerType: 0, fundGroup: 0 },
      { routable: true },
    ),

  getHoldingFundDetail: (productCode: string) =>
    get("/holding/holdingFundDetail", recordReply(HoldingFundDetailVO), {
      productCode,
      ...(productCode === cashFundCode && { salerType: "0" }),
    }),

  /** Books a sale: the tranche will be sold when its period ends. */
  rollFundBookRedeem: (tranche: RollFundDetailVO, fundCode: string, tradePassword: string) =>
    submit("/trade/rollFundBookRedeem", textReply, {
      branchCode: tranche.branchCode,
      fundCode,
      moneyAccount: tranche.moneyAccount,
      // The back-end expects the day of arrival under this name.
      openDate: tranche.arriveDate,
      payBranch: tranche.payBranch,
      share: tranche.availableShare,
      serialNo: tranche.taSerialNo,
      tradePassword,
    }),

  /** Cancels the booked sale, so that the tranche is held for another period. */
  rollFundBookRevoke: ({ serialNo }: RollFundDetailVO, password: string) =>
    submit("/trade/rollFundBookRevoke", successReply, { serialNo, password }),
};
