/*
 * Checks the market endpoints through the app's own API classes, mainly by comparing replies with
 * each other instead of with fixed figures. One world is shared by all tests and reset before each
 * of them, so changes to funds don't leak into the next test. Tests that depend on the time of day
 * set the clocks first and then call the API, since prices, estimates and subscription windows
 * follow the clock.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { MarketApi } from "../../../../src/api/market/MarketApi";
import type { ChartPeriod } from "../../../../src/api/trade/profits";
import { TradeApi } from "../../../../src/api/trade/TradeApi";
import { UserCenterApi } from "../../../../src/api/user/UserCenterApi";
import { setClocks } from "../../../../tests/clock";
import { worldAt } from "../../../../tests/world";

const world = worldAt(location.origin);

beforeEach(() => world.reset());

describe.each([
  ["a stock fund", "000003"],
  ["a bond fund that pays dividends", "000149"],
  ["a fund abroad", "000265"],
])("%s", (_, code) => {
  test("has the same figures in every reply", async () => {
    const [item] = await MarketApi.getFundNavs([code]);
    const { totalFundList = [] } = await MarketApi.getAllFunds([], [], [], false);
    const { productItems = [] } = await MarketApi.searchFunds(code);
    const detail = await MarketApi.getFundDetail(code);
    // History rows come newest first, so the first two are the latest net value and the one before
    // it.
    const [newest, before] = await MarketApi.getNavHistory(code, 1);
    const gains = await MarketApi.getStageGains(code);
    const { nav, change, monthChange, yearChange, name } = item ?? {};

    expect(totalFundList.find((fund) => fund.code === code)).toMatchObject({ nav, change, monthChange, name });
    expect(productItems[0]).toMatchObject({ value: nav, change, name });
    // The detail page carries the net value as text with four decimals, so the number is formatted
    // before it is compared.
    expect(detail.quotationData).toMatchObject({ leftValue: yearChange, rightValue: nav?.toFixed(4) });
    expect(detail.historyNetWorth?.[0]).toEqual(newest);
    expect(newest).toMatchObject({ stage: item?.navDate, unit: nav, growthRate: change });
    expect(gains.find((gain) => gain.stage === "近一月")?.change).toBe(monthChange);
    // Recomputes the daily change from two unit values: 1.02 after 1.00 gives 2. The tolerance is
    // 0.005 percentage points, as the published values are rounded.
    expect(((newest?.unit ?? 0) / (before?.unit ?? 1) - 1) * 100).toBeCloseTo(change ?? 0, 2);
  });

  test.each<[ChartPeriod, string]>([
    ["3m", "近三月"],
    ["1y", "近一年"],
    ["3y", "近三年"],
    ["whole", "成立以来"],
  ])("has the same return and average on its chart over %s as in the table", async (period, stage) => {
    const { series = [] } = await TradeApi.getAccProfitSeries(code, period);
    const { y, y1 } = series.at(-1) ?? {};
    const gain = (await MarketApi.getStageGains(code)).find((row) => row.stage === stage);
    // The chart holds fractions and the table percentages, so 0.1234 must match 12.34. The default
    // of 0 applies to the chart side alone, so a missing table row can't pass as equal to a
    // missing point.
    expect([gain?.change, gain?.average]).toEqual([y, y1].map((value = 0) => Number((value * 100).toFixed(2))));
  });
});

test("an estimate moves while the exchanges are open and ends near the value published afterwards", async () => {
  setClocks("2026-12-29T10:00:00+08:00");
  const morning = await MarketApi.getNavEstimateLine("000003");
  setClocks("2026-12-29T15:30:00+08:00");
  const evening = await MarketApi.getNavEstimateLine("000003");
  const [estimate] = await UserCenterApi.getNavEstimates("000003");
  const points = evening.seriesList?.[0]?.data ?? [];
  expect(morning).toMatchObject({ estimatedNavUpdatable: true, estimatedDateShort: expect.stringMatching("12-29") });
  // Trading starts at 09:30, so with a point per minute, both ends included, 31 points exist at
  // 10:00. The evening line must begin with the same ones: an estimate already shown may not
  // change later.
  expect(morning.seriesList?.[0]?.data).toEqual(points.slice(0, 31));
  // Two sessions of 120 minutes, plus the opening point.
  expect(points).toHaveLength(241);
  expect(evening).toMatchObject({ estimatedNavUpdatable: false, estimatedNav: estimate?.estimatedNav });

  setClocks("2026-12-30T09:00:00+08:00");
  const [published] = await MarketApi.getNavHistory("000003", 1);
  expect(published?.stage).toBe("2026-12-29");
  // Both figures are percentages, so the estimate may miss the published change by less than 0.3
  // percentage points.
  expect(Math.abs((published?.growthRate ?? 0) - (evening.estimatedChange ?? 0))).toBeLessThan(0.3);
});

// With the same first and last day, both limits of the window fall on one date: 09:00 is already
// inside, 15:00 is already outside. Two endpoints must agree on it.
test.each([
  ["08:59", [false, false]],
  ["09:00", [true, true]],
  ["14:59", [true, true]],
  ["15:00", [false, false]],
])("a new fund with a single subscription day can be subscribed to at %s: %s", async (time, isOnSale) => {
  await world.change({ funds: { "000285": { issue: { from: "2026-03-18", to: "2026-03-18" } } } });
  setClocks(`2026-03-18T${time}:00+08:00`);
  const { onSell } = await MarketApi.getNewFundDetail("000285");
  const [fund] = await MarketApi.getFundNavs(["000285"]);
  expect([onSell, fund?.subscribable]).toEqual(isOnSale);
});

test("a fund can be looked at without a login", async () => {
  const { series = [], referenceSeriesName } = await TradeApi.getAccProfitSeries("000003", "3m");
  expect(referenceSeriesName).toBe("沪深300");
  // The third row of the table is compared with the three-month chart, after its percentage is
  // divided by 100.
  expect(series.at(-1)?.y).toBeCloseTo(((await MarketApi.getStageGains("000003"))[2]?.change ?? 0) / 100, 3);
  expect((await MarketApi.getFundDetail("000003")).holdingData).toBeUndefined();
});

test("past net values never change, and days without trading have none", async () => {
  setClocks("2026-09-30T12:00:00+08:00");
  const before = await MarketApi.getNavHistory("000003", 1);
  setClocks("2026-10-12T12:00:00+08:00");
  const after = await MarketApi.getNavHistory("000003", 1);
  // The exchanges are closed from 1 to 7 October, so 30 September is followed directly by 8
  // October. The value of 12 October isn't out yet at noon.
  expect(after.slice(0, 3).map((row) => row.stage)).toEqual(["2026-10-09", "2026-10-08", "2026-09-30"]);
  // Three new rows push the three oldest off the page, so the rest must equal the earlier page
  // without its last three.
  expect(after.slice(3)).toEqual(before.slice(0, -3));
});

test("dividends lower the net value, not the cumulative one", async () => {
  const { bonus = [] } = await MarketApi.getFundOverview("000149");
  // Loads several pages so that the ex-dividend day of the first listed dividend is among the
  // rows. The next index is the trading day before it.
  const rows = (await Promise.all([1, 2, 3, 4, 5, 6].map((page) => MarketApi.getNavHistory("000149", page)))).flat();
  const index = rows.findIndex((row) => row.stage === bonus[0]?.exDividendDate);
  const [after, before] = [rows[index], rows[index + 1]];
  // `tenDividend` is the payment for ten shares, hence the division.
  const paid = Number(bonus[0]?.tenDividend) / 10;
  expect(paid).toBeGreaterThan(0);
  // The gap between cumulative and unit value must grow by exactly the dividend: a gap of 0.20 and
  // a payment of 0.03 give 0.23.
  expect((after?.addUp ?? 0) - (after?.unit ?? 0)).toBeCloseTo((before?.addUp ?? 0) - (before?.unit ?? 0) + paid, 4);
  expect(after?.growthRate).toBeGreaterThan(-1);
});

test("fund data that a test has changed shows in every reply", async () => {
  const { navUpdateDate = "" } = await MarketApi.getAllFunds([], [], [], false);
  // The date is read before the change, because it is the key under which the new net value is
  // stored.
  const [{ navDate = "" } = {}] = await MarketApi.getFundNavs(["000003"]);
  await world.change({ funds: { "000003": { name: "改名基金", status: "5", netValues: { [navDate]: 2.5 } } } });
  const [item] = await MarketApi.getFundNavs(["000003"]);
  expect(item).toMatchObject({ name: "改名基金", nav: 2.5, purchasable: false, redeemable: true });
  expect((await MarketApi.getFundDetail("000003")).quotationData?.rightValue).toBe("2.5000");
  expect((await MarketApi.getAllFunds(["5"], [], [], false)).totalFundList).toContainEqual(
    expect.objectContaining({ code: "000003" }),
  );
  expect(navDate).toMatch(navUpdateDate);
});
