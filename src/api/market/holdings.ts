import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";

export const AllocationSliceVO = record({ name: text, percent: real });
export type AllocationSliceVO = RecordOf<typeof AllocationSliceVO>;

/** What a fund's money is in, by kind of asset. */
export const AssetAllocationVO = record({
  reportDate: text,
  netAsset: text,
  compose: list(AllocationSliceVO).leftOut(),
  /** Whether the slices add up to more, as they do when the fund borrows. */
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

/** One of the largest positions in stocks or funds. */
export const TopHoldingVO = record({
  code: text,
  name: text,
  percent: text,
  change: text,
  /** Against the report before: below 0 it fell, above 0 it rose. */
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
