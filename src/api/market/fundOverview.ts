/*
 * Loads a fund's archive, managers, holdings, notices and dividends with one request. The records
 * are nested, so reading the outermost one reads them all. Each constant describes the fields at
 * run time, and the type of the same name is derived from it, so a field is changed in one place.
 */
import { recordReply } from "@/core/net/BaseApi";
import { integer, list, nested, type RecordOf, record, text } from "@/core/record";
import { FundHoldingsVO } from "./holdings";
import { ManagerTabVO } from "./managers";
import { get } from "./marketService";
import { FundDividendVO, FundNoticeVO } from "./notices";

export const ArchiveLineVO = record({ title: text, value: text });
export type ArchiveLineVO = RecordOf<typeof ArchiveLineVO>;

/** A long text. At first only `expandLines` lines of it are shown. */
export const ArchiveExpandLineVO = record({ title: text, value: text, expandLines: integer.or(3) });
export type ArchiveExpandLineVO = RecordOf<typeof ArchiveExpandLineVO>;

export const FundArchiveVO = record({
  data: list(ArchiveLineVO).leftOut(),
  expands: list(ArchiveExpandLineVO).leftOut(),
});
export type FundArchiveVO = RecordOf<typeof FundArchiveVO>;

/**
 * A reply may lack any of these sections, so check that one is there before using it.
 */
export const FundOverviewVO = record({
  archiveData: nested(FundArchiveVO).leftOut(),
  managerTabData: nested(ManagerTabVO).leftOut(),
  holding: nested(FundHoldingsVO).leftOut(),
  notices: list(FundNoticeVO).leftOut(),
  bonus: list(FundDividendVO).leftOut(),
});
export type FundOverviewVO = RecordOf<typeof FundOverviewVO>;

export const fundOverviewApi = {
  getFundOverview: (productCode: string) => get("/market/fund/overview", recordReply(FundOverviewVO), { productCode }),
};
