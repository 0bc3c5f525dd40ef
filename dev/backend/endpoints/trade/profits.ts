/*
 * Answers the requests for a fund's profit charts and lists. Two of them show the user's own
 * profit, as a running total or day by day, and take it from `profitDays`, which merges all
 * accounts and sorts by day. The third compares the fund's performance with its peers and an
 * index, and also works without a user. Sums stay in cents until `toAmount` converts them for the
 * answer.
 */
import { type Day, lastPublishedDay, lastTradingDay } from "../../calendar";
import type { Endpoints } from "../../endpoint";
import { fundOf } from "../../funds/funds";
import { periodOf, startOf } from "../../funds/netValues";
import { performanceSince, referenceIndex } from "../../funds/peers";
import { type Cents, profitText, sum, toAmount } from "../../trading/money";
import { type Trader, traderIfAny, traderOf } from "../../trading/trader";
import type { Fund } from "../../world/Fund";

export function registerProfits({ get }: Endpoints): void {
  get("/holding/fundAccProfitSeries", (call) => {
    const { productCode = "" } = call.params;
    // Carried from day to day, so the days must come in ascending order. Profits of 120, -50 and
    // 30 cents give totals of 120, 70 and 100.
    let total = 0;
    const data = profitDays(traderOf(call), productCode).map(([day, profit]) => {
      total += profit;
      return { x: day, y: toAmount(total), z: 0 };
    });
    return { seriesList: [{ name: "累计收益", data }] };
  });

  get("/holding/fundProfitRecords", (call) => {
    const { productCode = "", periodType = "" } = call.params;
    const fund = fundOf(call.world, productCode);
    const from = periodStart(fund, periodType);
    // The profit of the day `from` isn't part of the period, unless the fund began on that day.
    const isCounted = (day: Day) => day > from || from === fund.establishedOn;
    const days = profitDays(traderOf(call), productCode).filter(([day]) => isCounted(day));
    // Sizes ignore the sign: with profits of -300 and 100 cents, the largest is 300 and the
    // smallest 100. Without any days, Math.min would return Infinity, hence the check for an empty
    // list below.
    const sizes = days.map(([, profit]) => Math.abs(profit));
    return {
      fundProfitChanges: days.map(([x, profit]) => ({ x, y: toAmount(profit) })).reverse(),
      latestProfit: profitText(sum(days, ([, profit]) => profit)),
      maxAbsProfitValue: toAmount(Math.max(0, ...sizes)),
      minAbsProfitValue: toAmount(sizes.length > 0 ? Math.min(...sizes) : 0),
    };
  });

  get("/trade/accProfitSeries", (call) => {
    const fund = fundOf(call.world, call.params.productCode);
    // Without a user, only manager changes are marked. A marker shows up only if its day is
    // exactly a day of the series.
    const events = eventsOf(traderIfAny(call), fund);
    return {
      referenceSeriesName: referenceIndex(fund).name,
      series: performanceSince(call.world.funds, fund, periodStart(fund, call.params.periodType)).map(
        ({ day, own, average, index }) => ({
          x: day,
          y: own,
          y1: average,
          y2: index,
          eventPoints: events.get(day),
        }),
      ),
    };
  });
}

/** Returns a fund's daily profits, summed over all accounts. */
function profitDays({ ledger }: Trader, fundCode: string): [Day, Cents][] {
  const profits = new Map<Day, Cents>();
  for (const { code, days } of ledger.allPositions()) {
    if (code !== fundCode) continue;
    for (const { day, profit } of days) profits.set(day, (profits.get(day) ?? 0) + profit);
  }
  // The map keeps days in the order in which they were first seen, so a day that only the second
  // account has would come after all days of the first. Days are unique here, so the comparison
  // needs no case for equal ones.
  return [...profits].sort(([one], [two]) => (one < two ? -1 : 1));
}

/** Returns the first day of a period that ends on the latest day with published net values. */
function periodStart(fund: Fund, periodType: string | undefined): Day {
  return startOf(periodOf(periodType), lastPublishedDay(), fund);
}

interface ChartEvent {
  event: string;
  /** A code that decides the marker's colour in the chart. */
  type: string;
  /**
   * The same day as the key under which `eventsOf` files the event.
   */
  x: Day;
  status: string;
}

/** Returns the markers in a fund's chart by day: the user's confirmed trades and dividends, and manager changes. */
function eventsOf(trader: Trader | undefined, fund: Fund): Map<Day, ChartEvent[]> {
  const events = new Map<Day, ChartEvent[]>();
  const add = (x: Day, event: string, type: string) => {
    events.set(x, [...(events.get(x) ?? []), { event, type, x, status: "1" }]);
  };
  for (const { order, state, priceDay } of trader?.ledger.entries ?? []) {
    if (state !== "confirmed") continue;
    // Has to come before the next check, because a conversion into this fund carries the code of
    // the fund that was sold and would be skipped there.
    if (order.kind === "conversion" && order.targetCode === fund.code) add(priceDay, "转入", "2");
    if (order.code !== fund.code) continue;
    if (order.kind === "purchase") add(priceDay, "买入", "0");
    if (order.kind === "redemption") add(priceDay, "卖出", "1");
    if (order.kind === "conversion") add(priceDay, "转出", "1");
  }
  for (const { code, day } of trader?.ledger.dividends ?? []) if (code === fund.code) add(day, "分红", "4");
  for (const { from } of fund.managers) {
    // The managers who were there from the fund's first day aren't a change. A manager can start
    // on a day without trading, which the chart doesn't have, so the marker goes to a trading day.
    if (from > fund.establishedOn) add(lastTradingDay(from), "基金经理变更", "manager_change");
  }
  return events;
}
