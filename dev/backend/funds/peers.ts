import { type Day, lastPublishedDay, lastTradingDay, tradingDayAt, tradingIndex } from "../calendar";
import type { Fund, Sector } from "../world/Fund";
import { marketLevel } from "./markets";
import { changeOver, type Period, returnBetween, round, startOf } from "./netValues";
import { averageOf } from "./statistics";

/** The returns from a start day to `day`, as fractions: of the fund, of similar funds on average, and of an index. */
interface Performance {
  day: Day;
  own: number;
  average: number;
  index: number;
}

/** Returns the performance on every trading day since `from` or, if that is later, since the fund's first day. */
export function performanceSince(funds: Record<string, Fund>, fund: Fund, from: Day): Performance[] {
  const start = from > fund.establishedOn ? lastTradingDay(from) : fund.establishedOn;
  const compared = peersOf(funds, fund, start);
  const { sector } = referenceIndex(fund);
  const first = tradingIndex(start);
  const count = tradingIndex(lastPublishedDay()) - first + 1;
  return Array.from({ length: Math.max(0, count) }, (_, offset) => {
    const day = tradingDayAt(first + offset);
    const own = returnBetween(fund, start, day);
    const average = averageOf(compared.map((peer) => returnBetween(peer, start, day)));
    const index = marketLevel(sector, first + offset) / marketLevel(sector, first) - 1;
    return { day, own: round(own, 4), average: round(average, 4), index: round(index, 4) };
  });
}

/** Returns the index with which a fund is compared. */
export function referenceIndex({ kind }: Fund): { name: string; sector: Sector } {
  switch (kind) {
    case "pureBond":
    case "shortBond":
    case "mixedBond":
    case "bondIndex":
      return { name: "中债综合指数", sector: "bonds" };
    case "overseasStocks":
    case "overseasOther":
      return { name: "标普500", sector: "america" };
    case "overseasMixed":
      return { name: "恒生指数", sector: "hongKong" };
    case "commodity":
      return { name: "黄金现货", sector: "gold" };
    default:
      return { name: "沪深300", sector: "broad" };
  }
}

/** Returns the fund's rank among the similar funds of all companies. One simulated fund stands for several funds. */
export function rankOf(funds: Record<string, Fund>, fund: Fund, period: Period) {
  const change = changeOver(fund, period);
  if (change === undefined) return undefined;
  const last = lastPublishedDay();
  const start = lastTradingDay(startOf(period, last, fund));
  const changes = peersOf(funds, fund, start).map((peer) => returnBetween(peer, start, last) * 100);
  const better = changes.filter((other) => round(other, 2) > change).length;
  return {
    change,
    average: round(averageOf(changes), 2),
    rank: better * MARKET_PER_FUND + 3,
    total: changes.length * MARKET_PER_FUND + 7,
  };
}

const MARKET_PER_FUND = 23;

/** Returns all funds of this fund's kind that existed on a day. Only share class A counts. */
function peersOf(funds: Record<string, Fund>, { kind }: Fund, on: Day): Fund[] {
  return Object.values(funds).filter(
    (other) => other.kind === kind && other.shareClass === "A" && other.establishedOn <= on,
  );
}
