import { listReply, recordReply } from "@/core/net/BaseApi";
import { asText, integer, list, type RecordOf, real, record, text, truth } from "@/core/record";
import { get } from "./marketService";

/** In percent. A fund's returns over the usual periods. */
const changes = {
  weekChange: real,
  monthChange: real,
  threeMonthChange: real,
  sixMonthChange: real,
  yearChange: real,
  threeYearChange: real,
  fiveYearChange: real,
  ytdChange: real,
  fromStartChange: real,
};

/** A fund in the list of all funds. */
export const FundListItemVO = record({
  code: text,
  name: text,
  type: text,
  /** 1 for stock funds, 2 for bond funds, 3 for other funds. */
  fundTypeCode: integer.from("fundType").to("fundTypeCode"),
  value: real,
  change: real,
  label: text,
  labels: list(text).or([]),
  navDate: text,
  nav: real,
  ...changes,
  sevenDayAnnualYield: real,
  dailyYieldBp: real,
  /** From 0, the lowest, to 4. */
  riskLevel: integer,
  cashFundCode: truth,
  purchasable: truth,
  subscribable: truth,
  investPlanable: truth,
  redeemable: truth,
  convertible: truth,
  fundType: integer,
  estimatedNav: real,
  secondaryFundType: integer,
  estimatedNavChange: real,
  estimatedData: text,
  updateData: text,
  /**
   * These two fields aren't in the back-end's data. They belong to funds in the watch list, which is sorted by
   * `createTime`.
   */
  createTime: integer.ofAppAlone(),
  userHolding: truth.ofAppAlone(),
});
export type FundListItemVO = RecordOf<typeof FundListItemVO>;

/** The latest figures of one fund. */
export const FundNavItemVO = record({
  change: real,
  code: text,
  convertible: truth,
  investPlanable: truth,
  labels: list(text),
  name: text,
  nav: real,
  navDate: text,
  purchasable: truth,
  redeemable: truth,
  riskLevel: integer,
  cashFundCode: truth,
  secondaryFundType: asText,
  subscribable: truth,
  updateTime: text,
  updating: truth,
  value: real,
  ...changes,
  sevenDayAnnualYield: real,
  dailyYieldBp: real,
});
export type FundNavItemVO = RecordOf<typeof FundNavItemVO>;

export const FundTypeTabVO = record({ label: text, index: integer });
export type FundTypeTabVO = RecordOf<typeof FundTypeTabVO>;

export const AllFundsVO = record({
  navUpdateDate: text,
  totalFundList: list(FundListItemVO).leftOut(),
  types: list(FundTypeTabVO).to("fundTypeList").leftOut(),
});
export type AllFundsVO = RecordOf<typeof AllFundsVO>;

export const fundsApi = {
  /** The lists contain the codes of the chosen filters. An empty list doesn't filter. */
  getAllFunds: (fundStatusList: string[], riskLevelList: string[], periodTypeList: string[], investPlanable: boolean) =>
    get("/market/fund/all", recordReply(AllFundsVO), {
      fundStatusList: fundStatusList.join(),
      riskLevelList: riskLevelList.join(),
      periodTypeList: periodTypeList.join(),
      investPlanable,
    }),

  getFundNavs: (codes: string[]) =>
    get("/market/fund/listNavs", listReply(FundNavItemVO), { productCodes: codes.join() }),
};
