import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { ArticleVO } from "./news";
import { FundTradeFlagsVO } from "./tradeFlags";

/** A fund and what its manager has earned with it. */
export const ManagedFundVO = record({
  code: text,
  name: text,
  /** In percent. */
  returnOnTenure: real,
  onChargeStartDate: text,
  fundNavWithTrade: nested(FundTradeFlagsVO).leftOut(),
});
export type ManagedFundVO = RecordOf<typeof ManagedFundVO>;

export const ManagerViewVO = record({
  id: integer,
  title: text,
  date: text,
  url: text,
  summary: text,
  imageUrl: text,
});
export type ManagerViewVO = RecordOf<typeof ManagerViewVO>;

export const ManagerVideoVO = record({ title: text, length: text, url: text, coverUrl: text });
export type ManagerVideoVO = RecordOf<typeof ManagerVideoVO>;

export const FundManagerVO = record({
  id: text,
  name: text,
  avatar: text,
  /** The large photo. */
  portrait: text,
  summary: text,
  skilledField: text,
  managingFundScale: text,
  managingDays: text,
  managingFunds: list(ManagedFundVO).leftOut(),
  managingFundCount: integer,
  managerViews: list(ManagerViewVO).leftOut(),
  managerViewCount: integer,
  managerVideo: nested(ManagerVideoVO).leftOut(),
  managerVideoCount: integer,
  newsInfoList: list(ArticleVO).leftOut(),
});
export type FundManagerVO = RecordOf<typeof FundManagerVO>;

/** A manager's time with one fund. Without a `leavingDate` they still manage it. */
export const ManagerTenureVO = record({
  manager: nested(FundManagerVO).leftOut(),
  takeUpDate: text,
  leavingDate: text,
  /** In percent, without the percent sign. */
  returnOnTenure: text,
  tenureDays: text,
});
export type ManagerTenureVO = RecordOf<typeof ManagerTenureVO>;

/** Managers who managed a fund at the same time, and the fund's return in that time. */
export const ManagerSectionVO = record({
  section: text,
  tenureDays: text,
  productTenureYield: text,
  managers: list(FundManagerVO).leftOut(),
});
export type ManagerSectionVO = RecordOf<typeof ManagerSectionVO>;

/** A fund's managers. The former ones are grouped by the time in which they managed the fund together. */
export const ManagerTabVO = record({
  fundArchiveManagerSet: list(ManagerTenureVO).leftOut(),
  hasHistoryManager: truth,
  historyManagers: list(ManagerSectionVO).leftOut(),
});
export type ManagerTabVO = RecordOf<typeof ManagerTabVO>;
