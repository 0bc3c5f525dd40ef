import type { Sector } from "../world/Fund";
import { bell, type Random, randomOf } from "./random";

/** The mean return and the volatility (`swing`) of each market, per year and as fractions. */
const tempers: Record<Sector, { mean: number; swing: number }> = {
  broad: { mean: 0.075, swing: 0.17 },
  value: { mean: 0.02, swing: 0.06 },
  technology: { mean: 0.04, swing: 0.17 },
  health: { mean: 0, swing: 0.16 },
  consumer: { mean: 0.01, swing: 0.13 },
  industry: { mean: 0.03, swing: 0.14 },
  finance: { mean: 0, swing: 0.12 },
  hongKong: { mean: 0.04, swing: 0.22 },
  america: { mean: 0.12, swing: 0.17 },
  gold: { mean: 0.09, swing: 0.13 },
  energy: { mean: 0.03, swing: 0.24 },
  bonds: { mean: 0.034, swing: 0.011 },
};

export const TRADING_DAYS_A_YEAR = 243;

/** The daily returns of one sector since the first trading day, computed as far as they are needed. */
class Market {
  readonly returns: number[] = [];
  /** What one yuan, invested before the first day, is worth at the end of each day. */
  readonly levels: number[] = [];
  private readonly random: Random;

  constructor(
    sector: Sector,
    private readonly temper = tempers[sector],
  ) {
    this.random = randomOf(`market ${sector}`);
  }

  /** Computes returns and levels up to the trading day with this index. */
  reach(index: number): this {
    const { mean, swing } = this.temper;
    while (this.returns.length <= index) {
      const change = mean / TRADING_DAYS_A_YEAR + (swing / Math.sqrt(TRADING_DAYS_A_YEAR)) * bell(this.random);
      this.levels.push((this.levels.at(-1) ?? 1) * (1 + change));
      this.returns.push(change);
    }
    return this;
  }
}

const markets = new Map<Sector, Market>();

function marketOf(sector: Sector, index: number): Market {
  let market = markets.get(sector);
  if (!market) {
    market = new Market(sector);
    markets.set(sector, market);
  }
  return market.reach(index);
}

/** Returns the return of a sector on the trading day with this index, as a fraction. */
export function marketReturn(sector: Sector, index: number): number {
  return marketOf(sector, index).returns[index] as number;
}

/** Returns the level of a sector's market at the end of a trading day. Only the ratio of two levels has a meaning. */
export function marketLevel(sector: Sector, index: number): number {
  return marketOf(sector, index).levels[index] as number;
}

/** In percent per year. What money funds earned in the middle of each year, from 2016 on. */
const moneyMarketRates = [2.6, 3.9, 3.5, 2.5, 2, 2.2, 1.8, 1.9, 1.6, 1.35, 1.2];

export function moneyMarketRate(day: string): number {
  const years = Number(day.slice(0, 4)) + Number(day.slice(5, 7)) / 12 - 2016.5;
  const position = Math.max(0, Math.min(moneyMarketRates.length - 1, years));
  const [earlier = 0, later = earlier] = moneyMarketRates.slice(Math.floor(position));
  return earlier + (later - earlier) * (position % 1);
}
