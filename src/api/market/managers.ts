import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { ArticleVO } from "./news";
import { FundTradeFlagsVO } from "./tradeFlags";

/** A fund that a manager runs. */
export const ManagedFundVO = record({
  code: text,
  name: text,
  /** In per cent. */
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

/** A manager's time with one fund; without a leaving date, it lasts. */
export const ManagerTenureVO = record({
  manager: nested(FundManagerVO).leftOut(),
  takeUpDate: text,
  leavingDate: text,
  /** In per cent, without the sign. */
  returnOnTenure: text,
  tenureDays: text,
});
export type ManagerTenureVO = RecordOf<typeof ManagerTenureVO>;

/** Those who were in charge together, and what the fund earned meanwhile. */
export const ManagerSectionVO = record({
  section: text,
  tenureDays: text,
  productTenureYield: text,
  managers: list(FundManagerVO).leftOut(),
});
export type ManagerSectionVO = RecordOf<typeof ManagerSectionVO>;

/** All managers of a fund: the present ones, and those before them in groups. */
export const ManagerTabVO = record({
  fundArchiveManagerSet: list(ManagerTenureVO).leftOut(),
  hasHistoryManager: truth,
  historyManagers: list(ManagerSectionVO).leftOut(),
});
export type ManagerTabVO = RecordOf<typeof ManagerTabVO>;
