import { addMonths, lastPublishedDay, tradingIndex } from "../calendar";
import type { Fund, Sector } from "../world/Fund";
import { marketLevel, TRADING_DAYS_A_YEAR } from "./markets";
import { growthOn, netValuesOf, round } from "./netValues";

/** How much a value has varied. `volatility` and `largestFall` are in percent. */
interface Risk {
  volatility: number;
  sharpeRatio: number;
  largestFall: number;
}

export function riskOf(levels: number[]): Risk {
  const returns = levels.slice(1).map((level, index) => level / (levels[index] as number) - 1);
  const mean = averageOf(returns);
  const variance = averageOf(returns.map((value) => (value - mean) ** 2));
  const volatility = Math.sqrt(variance * TRADING_DAYS_A_YEAR);
  let highest = 0;
  let largestFall = 0;
  for (const level of levels) {
    highest = Math.max(highest, level);
    largestFall = Math.max(largestFall, 1 - level / highest);
  }
  return {
    volatility: round(volatility * 100, 2),
    sharpeRatio: volatility > 0 ? round((mean * TRADING_DAYS_A_YEAR - 0.015) / volatility, 2) : 0,
    largestFall: round(largestFall * 100, 2),
  };
}

/** Returns what one yuan, invested on the fund's first day, was worth on each trading day of the last year. */
export function growthOfLastYear(fund: Fund): number[] {
  return growthOfMonths(fund, 12);
}

function growthOfMonths(fund: Fund, months: number): number[] {
  const from = addMonths(lastPublishedDay(), -months);
  return netValuesOf(fund).flatMap(({ day }) => (day >= from ? (growthOn(fund, day) ?? []) : []));
}

export function levelsOfLastYear(sector: Sector): number[] {
  const last = tradingIndex(lastPublishedDay());
  return Array.from({ length: TRADING_DAYS_A_YEAR }, (_, index) =>
    marketLevel(sector, last - TRADING_DAYS_A_YEAR + 1 + index),
  );
}

const holdingTimes: [name: string, tradingDays: number][] = [
  ["持有1个月", 20],
  ["持有3个月", 61],
  ["持有6个月", 122],
  ["持有1年", 243],
];

/** Returns how many percent of the purchases in the last three years were in profit after each holding time. */
export function profitChances(fund: Fund): { name: string; percent: number }[] {
  const growth = growthOfMonths(fund, 36);
  return holdingTimes.flatMap(([name, days]) => {
    const starts = growth.slice(0, -days);
    if (starts.length === 0) return [];
    const winners = starts.filter((start, index) => (growth[index + days] as number) > start);
    return { name, percent: (winners.length / starts.length) * 100 };
  });
}

/** Returns the price-earnings ratio of a fund's index, compared with the index's earlier ratios. */
export function valuationOf({ sector, valuation }: Fund) {
  const last = tradingIndex(lastPublishedDay());
  // The simulated earnings grow steadily, so the ratio varies with the prices.
  const ratios = Array.from({ length: last + 1 }, (_, index) => (18 * marketLevel(sector, index)) / 1.0002 ** index);
  const given = valuation === undefined ? undefined : Math.max(0, Math.ceil(valuation * ratios.length) - 1);
  const per = (given === undefined ? ratios.at(-1) : [...ratios].sort((one, two) => one - two)[given]) as number;
  return {
    dividendYield: round(42 / per, 2),
    perPercent: round(ratios.filter((ratio) => ratio <= per).length / ratios.length, 4),
    perMin: round(Math.min(...ratios), 2),
    perMax: round(Math.max(...ratios), 2),
    per: round(per, 2),
    pev: round(per / 9.5, 2),
  };
}

export function averageOf(values: number[]): number {
  return values.length === 0 ? 0 : values.reduce((sum, value) => sum + value, 0) / values.length;
}
