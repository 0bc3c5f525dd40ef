import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";

export const AllocationSliceVO = record({ name: text, percent: real });
export type AllocationSliceVO = RecordOf<typeof AllocationSliceVO>;

/** How a fund's money is divided between kinds of assets. */
export const AssetAllocationVO = record({
  reportDate: text,
  netAsset: text,
  compose: list(AllocationSliceVO).leftOut(),
  /** Whether the parts add up to more than 100 %, as they do if the fund borrows money. */
  moreThen100Percent: truth,
});
export type AssetAllocationVO = RecordOf<typeof AssetAllocationVO>;

export const IndustrySliceVO = record({ name: text, percent: real.or(0) });
export type IndustrySliceVO = RecordOf<typeof IndustrySliceVO>;

export const IndustryAllocationVO = record({
  updateDate: text,
  industryCompose: list(IndustrySliceVO).leftOut(),
  industryComposeWhole: list(IndustrySliceVO).unwritten(),
});
export type IndustryAllocationVO = RecordOf<typeof IndustryAllocationVO>;

/** One of a fund's largest investments in stocks or other funds. */
export const TopHoldingVO = record({
  code: text,
  name: text,
  percent: text,
  change: text,
  /** Above 0 if the percentage has risen since the previous report, below 0 if it has fallen, otherwise 0. */
  changeType: integer.or(0),
});
export type TopHoldingVO = RecordOf<typeof TopHoldingVO>;

export const TopBondVO = record({ name: text, percent: real.or(0) });
export type TopBondVO = RecordOf<typeof TopBondVO>;

export const FundHoldingsVO = record({
  assetData: nested(AssetAllocationVO).leftOut(),
  industryData: nested(IndustryAllocationVO).leftOut(),
  holdingStockLabel: text,
  stockPercent: real,
  fundPercent: real,
  updateDate: text,
  top10Stocks: list(TopHoldingVO).leftOut(),
  top10Funds: list(TopHoldingVO).leftOut(),
  topBondPercent: real.or(0),
  topBonds: list(TopBondVO).leftOut(),
});
export type FundHoldingsVO = RecordOf<typeof FundHoldingsVO>;
