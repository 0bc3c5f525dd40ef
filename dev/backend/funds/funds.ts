import { pensionFundCode } from "../../../src/core/config/specialFunds";
import { addDays, addMonths, type Day, daysBetween, momentOf, nextTradingDay, today } from "../calendar";
import { currentTime } from "../clock";
import { Refusal } from "../endpoint";
import { catalogue, issues, type Portfolio } from "../seed/catalogue";
import { type FundKind, kinds } from "./kinds";
import { managers } from "./managers";
import type { Sector } from "./markets";
import { pickSome, type Random, randomOf } from "./random";

/** 0 open, 1 in subscription, 5 no purchases, 6 no redemptions, 9 closed. */
type FundStatus = "0" | "1" | "5" | "6" | "9";

export interface Tenure {
  managerId: string;
  from: Day;
  /** Missing while in charge. */
  to?: Day;
}

/** What only accredited investors may hold. */
export interface HighEnd {
  /** The smallest first purchase, in yuan. */
  from: number;
  opens: string;
  strategy: string;
}

/**
 * What the back-end knows of a fund, as plain data. Prices aren't here: they follow from it (netValues.ts),
 * unless `netValues` names them.
 */
export interface Fund {
  code: string;
  name: string;
  kind: FundKind;
  /** Share classes of one portfolio have its name in common, and rise and fall together. */
  portfolio: string;
  shareClass: string;
  sector: Sector;
  riskLevel: number;
  establishedOn: Day;
  status: FundStatus;
  /** The days on which a new fund can be subscribed to. */
  issue?: { from: Day; to: Day; idea: string; hasAdvert?: true };
  /** In hundreds of millions of yuan. */
  scale: number;
  buyers: number;
  managers: Tenure[];
  holdingDays?: number;
  rolling?: boolean;
  distributes?: boolean;
  /** Where its index's price-earnings ratio stands in its history, from 0 to 1. It follows the market unless given. */
  valuation?: number;
  highEnd?: HighEnd;
  /** Fixed net values by day; later days go on from them. */
  netValues?: Record<Day, number>;
  /** These follow from the status unless they are given. */
  purchasable?: boolean;
  subscribable?: boolean;
  investPlanable?: boolean;
  redeemable?: boolean;
  convertible?: boolean;
}

let established: Record<string, Fund> | undefined;

/** All funds by code. The same on every day, but for those in subscription. */
export function createFunds(): Record<string, Fund> {
  established ??= numbered(catalogue.flatMap(classesOf), 1);
  const onTheirWay = issues.flatMap(({ from, to, idea, hasAdvert, ...portfolio }) => {
    const issue = { from: addDays(today(), from), to: addDays(today(), to), idea, hasAdvert };
    const funds = classesOf({ ...portfolio, establishedOn: nextTradingDay(addDays(issue.to, 6)) });
    return funds.map((fund): Uncounted => ({ ...fund, status: "1", issue: { ...issue }, buyers: 0 }));
  });
  const counted = Object.keys(established).filter((code) => /^\d+$/.test(code)).length;
  return { ...structuredClone(established), ...numbered(onTheirWay, counted + 1) };
}

/** Without a code, or with one of its own. */
type Uncounted = Omit<Fund, "code"> & { code?: string };

function numbered(funds: Uncounted[], first: number): Record<string, Fund> {
  let next = first;
  const coded = funds.map((fund) => ({ ...fund, code: fund.code ?? String(next++).padStart(6, "0") }));
  return Object.fromEntries(coded.map((fund) => [fund.code, fund]));
}

function classesOf(portfolio: Portfolio): Uncounted[] {
  const { name, kind, classes, holdingDays, rolling, distributes, valuation, highEnd, codes } = portfolio;
  const random = randomOf(name);
  const establishedOn =
    portfolio.establishedOn ?? nextTradingDay(addDays("2017-01-03", Math.floor(random() ** 0.8 * 3200)));
  const scale = (kind === "money" ? 60 : 2) * (1 + random() ** 3 * 40);
  const shared = {
    kind,
    portfolio: name,
    sector: portfolio.sector ?? kinds[kind].usualSector,
    riskLevel: kinds[kind].riskLevel,
    establishedOn,
    status: portfolio.status ?? "0",
    managers: tenuresOf(random, kind, establishedOn),
    holdingDays,
    rolling,
    distributes,
    valuation,
    highEnd,
  } as const;
  return [...classes].map((shareClass, index) => ({
    ...shared,
    ...(codes?.[shareClass] && { code: codes[shareClass] }),
    name: `${name}${classes.length > 1 ? shareClass : ""}`,
    shareClass,
    scale: Number((scale * (index === 0 ? 1 : 0.2 + random() * 0.5)).toFixed(2)),
    buyers: Math.round(scale * (900 + random() * 3000)),
  }));
}

/** One or two in charge, and those before them in older funds. */
function tenuresOf(random: Random, kind: FundKind, establishedOn: Day): Tenure[] {
  let candidates = managers.filter((manager) => manager.field === kinds[kind].field);
  const years = Math.max(0, daysBetween(establishedOn, "2026-07-01") / 365);
  const changes = Math.min(2, Math.floor(years / 3.5 + random() * 0.6));
  const starts = [establishedOn];
  for (let change = 1; change <= changes; change++) {
    const months = ((change - 0.2 + random() * 0.4) * years * 12) / (changes + 1);
    starts.push(nextTradingDay(addMonths(establishedOn, Math.round(months))));
  }
  return starts.flatMap((from, index) => {
    const ready = candidates.filter((manager) => manager.since <= from);
    const chosen = pickSome(random, ready.length > 0 ? ready : candidates, random() < 0.25 ? 2 : 1);
    candidates = candidates.filter((manager) => !chosen.includes(manager));
    const to = starts[index + 1];
    return chosen.map((manager) => ({ managerId: manager.id, from, ...(to && { to }) }));
  });
}

/** The fund of this code. Asking for one that isn't there refuses the request. */
export function fundOf({ funds }: { funds: Record<string, Fund> }, code: unknown): Fund {
  const fund = funds[String(code)];
  if (!fund) throw new Refusal("A0400", "没有找到这只基金");
  return fund;
}

/** A new fund is closed at first, and then opens. */
export function firstOpenDay({ establishedOn }: Fund): Day {
  return nextTradingDay(addDays(establishedOn, 60));
}

/** How far the subscription of a new fund is, which begins at 9:00 of its first day and ends at 15:00 of its last. */
export function saleOf({ issue }: Fund): "ahead" | "open" | "over" | undefined {
  if (!issue) return undefined;
  if (currentTime() < momentOf(issue.from, 9 * 60)) return "ahead";
  return currentTime() < momentOf(issue.to, 15 * 60) ? "open" : "over";
}

export function statusOf(fund: Fund): FundStatus {
  if (fund.status !== "1" || saleOf(fund) !== "over") return fund.status;
  return firstOpenDay(fund) <= today() ? "0" : "9";
}

/** A fund's code as a number; digits alone count. */
export function numberOf({ code }: Pick<Fund, "code">): number {
  return Number(code.replace(/\D/g, ""));
}

export function fundNamed(funds: Record<string, Fund>, name: string): Fund {
  const fund = Object.values(funds).find((candidate) => candidate.name === name);
  if (!fund) throw new Error(`No fund ${name}`);
  return fund;
}

/** What can be done with a fund now. */
export function tradeFlags(fund: Fund) {
  const status = statusOf(fund);
  const isOpen = !fund.issue || fund.establishedOn <= today();
  const flags = {
    purchasable: isOpen && (status === "0" || status === "6"),
    subscribable: status === "1" && saleOf(fund) === "open",
    investPlanable: isOpen && status === "0" && !fund.rolling && fund.code !== pensionFundCode,
    redeemable: isOpen && (status === "0" || status === "5"),
    convertible: isOpen && status === "0" && !fund.holdingDays && !kinds[fund.kind].type.startsWith("QDII"),
  };
  return {
    purchasable: fund.purchasable ?? flags.purchasable,
    subscribable: fund.subscribable ?? flags.subscribable,
    investPlanable: fund.investPlanable ?? flags.investPlanable,
    redeemable: fund.redeemable ?? flags.redeemable,
    convertible: fund.convertible ?? flags.convertible,
  };
}

export function isMoneyFund(fund: Fund): boolean {
  return fund.kind === "money";
}
