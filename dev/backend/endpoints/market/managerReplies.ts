/*
 * Builds the manager parts of the market replies: search results, a manager's own page, the
 * manager tab of a fund and the managers of a new fund. A tenure without `to` counts as current,
 * and a manager's record is drawn from the established class A funds they run now. Returns run to
 * the last published day, whereas the time since `since` runs to today. Funds hold manager ids in
 * their tenures, and the names are looked up through `managerOf`.
 */
import { type Day, daysBetween, lastPublishedDay, today } from "../../calendar";
import { fundNavWithTrade } from "../../funds/figures";
import { type Manager, managerOf } from "../../funds/managers";
import { returnBetween, round } from "../../funds/netValues";
import { newsAbout } from "../../funds/news";
import { averageOf } from "../../funds/statistics";
import type { Fund, Tenure } from "../../world/Fund";

type Funds = Record<string, Fund>;

export function avatarOf({ id }: Manager, origin: string): string {
  return `${origin}/files/market/managers/${id}.svg`;
}

/** Formats a number of days as "3年120天". */
function lengthOf(days: number): string {
  // A year counts as 365 days, leap years included: 485 days give "1年120天", and below 365 days the
  // year part is left out.
  const years = Math.floor(days / 365);
  return years > 0 ? `${years}年${days % 365}天` : `${days}天`;
}

/** Returns the funds that a manager runs now, without high-end products. Only share class A is included. */
function fundsRunBy({ id }: Manager, funds: Funds): Fund[] {
  // Days are ISO strings, so `<=` puts them in date order. A manager who left a fund is matched
  // again only through a tenure that is still open.
  return Object.values(funds).filter(
    ({ shareClass, managers: tenures, establishedOn, highEnd }) =>
      shareClass === "A" &&
      !highEnd &&
      establishedOn <= today() &&
      tenures.some((tenure) => tenure.managerId === id && !tenure.to),
  );
}

/** Returns the fund's return between two days, in percent. */
function percentBetween(fund: Fund, from: Day, to: Day): number {
  return round(returnBetween(fund, from, to) * 100, 2);
}

/** Returns the average yearly return of the funds that a manager runs now, in percent. */
function yearlyReturn(manager: Manager, funds: Funds): number {
  const yearly = fundsRunBy(manager, funds).map((fund) => {
    const from = startOf(fund, manager);
    // The floor of one year keeps a short tenure from being projected onto a full year: 5% after
    // 73 days stays 5%, because the exponent is then 1.
    const years = Math.max(1, daysBetween(from, today()) / 365);
    // Turns the percentage back into a growth factor, because returns compound: 21% over two years
    // gives 1.21 ** 0.5 = 1.1, which is 10% a year.
    return ((1 + percentBetween(fund, from, lastPublishedDay()) / 100) ** (1 / years) - 1) * 100;
  });
  return round(averageOf(yearly), 2);
}

function startOf(fund: Fund, { id }: Manager): Day {
  // Looks for the open tenure, so an earlier, ended one of the same manager is passed over.
  // Without an open one, the fund's first day stands in.
  return fund.managers.find((tenure) => tenure.managerId === id && !tenure.to)?.from ?? fund.establishedOn;
}

function scaleOf(manager: Manager, funds: Funds): string {
  const scale = fundsRunBy(manager, funds).reduce((sum, fund) => sum + fund.scale, 0);
  return `${scale.toFixed(2)}亿`;
}

function profileOf({ name, education, before, since }: Manager): string {
  return `${name}，${education}，曾任${before}，${since.slice(0, 4)}年起管理公募基金。`;
}

/** Returns a fund manager as a search result. */
export function foundManager(manager: Manager, funds: Funds, origin: string) {
  // May be empty for a manager without current funds. The count is then 0 and `newsInfo` is
  // undefined, as the news is taken from the first fund of this list.
  const run = fundsRunBy(manager, funds);
  return {
    managerId: manager.id,
    managerName: manager.name,
    managerAvatar: avatarOf(manager, origin),
    managerTitle: manager.title,
    managerProfile: profileOf(manager),
    managingDays: lengthOf(daysBetween(manager.since, today())),
    maxProfit: `${yearlyReturn(manager, funds).toFixed(2)}%`,
    managingFundCount: run.length,
    managingFundScale: scaleOf(manager, funds),
    newsInfo: run[0] && newsAbout(run[0], origin, 1)[0],
  };
}

export function managerReply(manager: Manager, funds: Funds, origin: string) {
  const run = fundsRunBy(manager, funds);
  return {
    id: manager.id,
    name: manager.name,
    avatar: avatarOf(manager, origin),
    portrait: avatarOf(manager, origin),
    summary: profileOf(manager),
    skilledField: manager.field,
    managingFundScale: scaleOf(manager, funds),
    managingDays: lengthOf(daysBetween(manager.since, today())),
    managingFunds: run.map((fund) => ({
      code: fund.code,
      name: fund.name,
      returnOnTenure: percentBetween(fund, startOf(fund, manager), lastPublishedDay()),
      onChargeStartDate: startOf(fund, manager),
      fundNavWithTrade: fundNavWithTrade(fund),
    })),
    managingFundCount: run.length,
    managerViews: [],
    managerViewCount: 0,
    managerVideoCount: 0,
    newsInfoList: run[0] ? newsAbout(run[0], origin, 2) : [],
  };
}

function tenureReply(fund: Fund, { managerId, from, to }: Tenure, funds: Funds, origin: string) {
  const manager = managerOf(managerId);
  // An open tenure is measured up to the last published day. If it began after that day, the day
  // count would be negative, so it is raised to 0 below.
  const end = to ?? lastPublishedDay();
  return {
    manager: manager && managerReply(manager, funds, origin),
    takeUpDate: from,
    leavingDate: to ?? "",
    returnOnTenure: percentBetween(fund, from, end).toFixed(2),
    tenureDays: lengthOf(Math.max(0, daysBetween(from, end))),
  };
}

export function currentManagers(fund: Fund, funds: Funds, origin: string) {
  return fund.managers.filter((tenure) => !tenure.to).map((tenure) => tenureReply(fund, tenure, funds, origin));
}

/** Returns a fund's current managers, and its former managers, grouped by the day on which they left. */
export function managerTab(fund: Fund, funds: Funds, origin: string) {
  const past = fund.managers.filter((tenure) => tenure.to);
  // The set makes managers who left together share one group. ISO days sort by date as text, so
  // reversing puts the latest departure first.
  const ends = [...new Set(past.map((tenure) => tenure.to as Day))].sort().reverse();
  return {
    fundArchiveManagerSet: currentManagers(fund, funds, origin),
    hasHistoryManager: past.length > 0,
    historyManagers: ends.map((end) => {
      const group = past.filter((tenure) => tenure.to === end);
      const from = group[0]?.from as Day;
      return {
        section: `${from} 至 ${end}`,
        tenureDays: lengthOf(daysBetween(from, end)),
        productTenureYield: `${percentBetween(fund, from, end).toFixed(2)}%`,
        managers: group
          .flatMap(({ managerId }) => managerOf(managerId) ?? [])
          .map((manager) => ({
            id: manager.id,
            name: manager.name,
            avatar: avatarOf(manager, origin),
          })),
      };
    }),
  };
}

export function newFundManagers(fund: Fund, funds: Funds, origin: string) {
  // Includes ended tenures too. An id that `managerOf` can't resolve becomes an empty array, which
  // `flatMap` drops.
  return fund.managers
    .flatMap(({ managerId }) => managerOf(managerId) ?? [])
    .map((manager) => ({
      managerId: manager.id,
      managerName: manager.name,
      maxProfit: `${yearlyReturn(manager, funds).toFixed(2)}%`,
      tenureManagingDays: lengthOf(daysBetween(manager.since, today())),
      managerAvatar: avatarOf(manager, origin),
    }));
}
