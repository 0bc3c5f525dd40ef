import {
  addDays,
  addMonths,
  type Day,
  daysBetween,
  lastPublishedDay,
  today,
  tradingDayAt,
  tradingIndex,
} from "../calendar";
import type { Fund } from "../world/Fund";
import { isMoneyFund } from "./funds";
import { kinds } from "./kinds";
import { marketReturn, moneyMarketRate, TRADING_DAYS_A_YEAR } from "./markets";
import { bell, type Random, randomOf } from "./random";

/** A fund's figures on one trading day. Money funds use the two yields, all others the two net values. */
export interface NetValue {
  day: Day;
  nav: number;
  /** The net value plus all dividends paid so far. */
  cumulative: number;
  /** In percent, against the previous trading day. */
  change: number;
  /** In yuan. What 10,000 shares earned on this day. They earn the same on each following day without trading. */
  dailyYieldBp?: number;
  sevenDayAnnualYield?: number;
}

export interface Dividend {
  /** The day on which the dividend is taken out of the net value. */
  day: Day;
  /** In yuan, with three decimals. */
  perShare: number;
}

export type Period =
  "week" | "month" | "threeMonths" | "sixMonths" | "year" | "threeYears" | "fiveYears" | "thisYear" | "sinceStart";

/** Returns the period for a request's `periodType`, such as "3m". */
export function periodOf(type: string | undefined): Period {
  return requestedPeriods[type ?? ""] ?? "sinceStart";
}

const requestedPeriods: Record<string, Period> = {
  "1w": "week",
  "1m": "month",
  "3m": "threeMonths",
  "6m": "sixMonths",
  "1y": "year",
  "3y": "threeYears",
  "5y": "fiveYears",
  ytd: "thisYear",
};

/** Returns the net values up to `until`, oldest first. */
export function netValuesOf(fund: Fund, until: Day = lastPublishedDay()): NetValue[] {
  const history = historyOf(fund);
  return history.days.slice(0, history.positionOf(until) + 1);
}

/** Returns the figures of `day`, or of the last trading day before it. `undefined` before the fund's first day. */
export function navOn(fund: Fund, day: Day): NetValue | undefined {
  const history = historyOf(fund);
  return history.days[history.positionOf(day)];
}

export function latestNav(fund: Fund): NetValue | undefined {
  return navOn(fund, lastPublishedDay());
}

export function dividendsOf(fund: Fund): Dividend[] {
  const history = historyOf(fund);
  history.positionOf(today());
  return history.dividends.filter((dividend) => dividend.day <= today());
}

/** Returns what one yuan, invested on the fund's first day, is worth on `day` with dividends reinvested. */
export function growthOn(fund: Fund, day: Day): number | undefined {
  const history = historyOf(fund);
  return history.growth[history.positionOf(day)];
}

/** Returns a fund's return between two days, as a fraction. Before its first day, the fund counts as unchanged. */
export function returnBetween(fund: Fund, from: Day, to: Day): number {
  return (growthOn(fund, to) ?? 1) / (growthOn(fund, from) ?? 1) - 1;
}

/** Returns a fund's return over a period in percent. `undefined` if the fund is younger than the period. */
export function changeOver(fund: Fund, period: Period, until: Day = lastPublishedDay()): number | undefined {
  const from = startOf(period, until, fund);
  const [before, after] = [growthOn(fund, from), growthOn(fund, until)];
  if (before === undefined || after === undefined) return undefined;
  return round((after / before - 1) * 100, 2);
}

/** Returns the first day of a period that ends on `until`. The return is calculated from that day's net value. */
export function startOf(period: Period, until: Day, fund: Fund): Day {
  switch (period) {
    case "week":
      return addDays(until, -7);
    case "month":
      return addMonths(until, -1);
    case "threeMonths":
      return addMonths(until, -3);
    case "sixMonths":
      return addMonths(until, -6);
    case "year":
      return addMonths(until, -12);
    case "threeYears":
      return addMonths(until, -36);
    case "fiveYears":
      return addMonths(until, -60);
    case "thisYear": {
      const newYear = `${until.slice(0, 4)}-01-01`;
      return newYear > fund.establishedOn ? newYear : fund.establishedOn;
    }
    case "sinceStart":
      return fund.establishedOn;
  }
}

export function round(value: number, decimals: number): number {
  const scale = 10 ** decimals;
  return Math.round(value * scale) / scale;
}

/** A fund's values from its first day on, computed as far as they are needed. Computed values never change. */
class History {
  readonly days: NetValue[] = [];
  /** What one yuan, invested on the first day, is worth on each day with dividends reinvested. */
  readonly growth: number[] = [];
  readonly dividends: Dividend[] = [];
  private readonly first: number;
  private readonly random: Random;
  private dividendsPaid = 0;

  constructor(private readonly fund: Fund) {
    this.first = tradingIndex(fund.establishedOn);
    this.random = randomOf(`values ${fund.portfolio}`);
  }

  /** Computes the values up to `day`. Returns the index of `day` in `days`, which is negative before the first day. */
  positionOf(day: Day): number {
    const position = tradingIndex(day) - this.first;
    while (this.days.length <= position) {
      const index = this.first + this.days.length;
      if (isMoneyFund(this.fund)) this.addMoneyDay(index);
      else this.addDay(index);
    }
    return position;
  }

  private addDay(index: number): void {
    const day = tradingDayAt(index);
    const before = this.days.at(-1);
    if (!before) {
      this.growth.push(1);
      this.days.push({ day, nav: 1, cumulative: 1, change: 0 });
      return;
    }
    const grown = before.nav * (1 + this.returnOn(index));
    const dividend = this.dividendOn(index, grown);
    const nav = this.fund.netValues?.[day] ?? round(grown - dividend, 4);
    const change = (nav + dividend) / before.nav - 1;
    this.dividendsPaid += dividend;
    this.growth.push((this.growth.at(-1) as number) * (1 + change));
    this.days.push({ day, nav, cumulative: round(nav + this.dividendsPaid, 4), change: round(change * 100, 2) });
  }

  private returnOn(index: number): number {
    const { kind, sector, shareClass } = this.fund;
    const { character } = kinds[kind];
    const noise = (character.swing / Math.sqrt(TRADING_DAYS_A_YEAR)) * bell(this.random);
    const followed =
      character.stocks * marketReturn("broad", index) +
      character.sector * marketReturn(sector, index) +
      character.bonds * marketReturn("bonds", index);
    // A new fund invests its money step by step, so it only follows the markets partly at first.
    const invested = Math.min(1, (index - this.first) / 40);
    const serviceFee = shareClass === "C" ? 0.004 : 0;
    return invested * (followed + noise) + (character.skill - serviceFee) / TRADING_DAYS_A_YEAR;
  }

  /** Returns the dividend in yuan per share. Some funds pay one in mid-January, if they have earned enough. */
  private dividendOn(index: number, value: number): number {
    const payday = "01-15";
    const isPayday = tradingDayAt(index).slice(5) >= payday && tradingDayAt(index - 1).slice(5) < payday;
    if (!this.fund.distributes || !isPayday || value < 1.05) return 0;
    const perShare = Math.floor((value - 1.02) * 400) / 1000;
    this.dividends.push({ day: tradingDayAt(index), perShare });
    return perShare;
  }

  private addMoneyDay(index: number): void {
    const day = tradingDayAt(index);
    const yearly = moneyMarketRate(day) + (moneyClassExtras[this.fund.shareClass] ?? 0) + 0.05 * bell(this.random);
    const dailyYieldBp = round((yearly / 365) * 100, 4);
    const before = this.days.at(-1);
    const earnedSince = before ? (before.dailyYieldBp ?? 0) * (daysBetween(before.day, day) - 1) + dailyYieldBp : 0;
    this.growth.push((this.growth.at(-1) ?? 1) * (1 + earnedSince / 10_000));
    const sevenDayAnnualYield = round((this.weeklyAverage(day, dailyYieldBp) / 10_000) * 365 * 100, 3);
    this.days.push({ day, nav: 1, cumulative: 1, change: 0, dailyYieldBp, sevenDayAnnualYield });
  }

  /** Returns the average of the day's `earnings` and those of the six days before, including days without trading. */
  private weeklyAverage(day: Day, earnings: number): number {
    let sum = earnings;
    let counted = 1;
    let next = day;
    for (let position = this.days.length - 1; position >= 0 && counted < 7; position--) {
      const earlier = this.days[position] as NetValue;
      const covered = Math.min(7 - counted, daysBetween(earlier.day, next));
      sum += covered * (earlier.dailyYieldBp ?? 0);
      counted += covered;
      next = earlier.day;
    }
    return sum / counted;
  }
}

/** In percent per year. How much more these share classes of a money fund yield than class A. Their fees are lower. */
const moneyClassExtras: Record<string, number> = { B: 0.24, E: 0.12 };

const histories = new Map<string, History>();

/** Returns the fund's `History`. If a test changes one of the fields below, the history is computed again. */
function historyOf(fund: Fund): History {
  const { code, kind, sector, establishedOn, netValues, distributes } = fund;
  const key = [code, kind, sector, establishedOn, distributes, netValues && JSON.stringify(netValues)].join();
  let history = histories.get(key);
  if (!history) {
    history = new History(fund);
    histories.set(key, history);
  }
  return history;
}
