/*
 * Checks the state behind a fund's page against a simulated server, whose replies each test can
 * replace, drop or hold back. A test opens a page state, waits until the loads it sets off have
 * arrived, and then compares the figures with the number of requests sent to a path. Those counts
 * show which charts a fund loads and what a renewal asks for again.
 */
import { beforeEach, expect, test, vi } from "vitest";
import "@/api/trade/TradeApi";
import { eventBus } from "@/core/EventBus";
import { LoginStateEvent } from "@/core/events";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { toastText } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { FundDetailPageState } from "./FundDetailPageState";

const world = worldAt(location.origin);

// The later tests set a token, so the session is cleared before each test. A first record then
// comes without a holding.
beforeEach(async () => {
  await world.reset();
  await transferData.init();
  sessionStore.clear();
  pageStack.reset("HomePage", undefined);
});

/**
 * The constructor already sends the first requests. `start` adds the subscriptions, without which
 * the login event below would have no effect.
 */
function open(code: string): FundDetailPageState {
  const state = new FundDetailPageState({ code, name: "岚石" });
  state.start();
  return state;
}

const asked = async (path: string) => (await world.requests(path)).length;

test("a money-market fund shows its yield, and any other fund its return", async () => {
  const money = open("000002");
  await vi.waitFor(() => expect(money.moneyFundCharts.shown.points.length).toBeGreaterThan(100));
  expect([money.isMoneyFund, await asked("/trade/accProfitSeries")]).toEqual([true, 0]);

  // Only chances above zero are kept, so 60 and 40 remain and the middle entry is dropped.
  await world.reply({
    path: "/market/fund/profitChance",
    body: success([
      { name: "一年", percent: 60 },
      { name: "两年", percent: 0 },
      { name: "三年", percent: 40 },
    ]),
  });
  const stocks = open("000003");
  await vi.waitFor(() => expect(stocks.charts.performance.points.length).toBeGreaterThan(100));
  await vi.waitFor(() => expect(stocks.profitChances.map(({ name }) => name)).toEqual(["一年", "三年"]));
  expect(await asked("/market/fund/yields")).toBe(1);
});

test("a failure is shown until the fund is reloaded, and after a login the user sees their own holding", async () => {
  await world.reply({ path: "/market/fund/detail", drop: true });
  await world.reply({ path: "/market/fund/indexValue", drop: true });
  const state = open("000115");
  await vi.waitFor(() => expect([state.hasFailed, state.valuation.isShown]).toEqual([true, false]));
  expect(toastText()).toContain("网络");
  await state.reload();
  expect([state.hasFailed, state.detail?.holdingData]).toEqual([false, undefined]);
  await vi.waitFor(() => expect(state.valuation.point).toBeDefined());

  await world.change({ sessions: { one: 10001 } });
  sessionStore.setToken("one");
  const held = open("000003");
  await vi.waitFor(() => expect(held.detail?.holdingData?.amount).toMatch(/^[\d,]+\.\d\d$/));
  eventBus.fire(new LoginStateEvent("user_logon"));
  // One failed load, one reload and the opening of the second fund make three requests. Both
  // states are still subscribed, so the login adds two more.
  await vi.waitFor(async () => expect(await asked("/market/fund/detail")).toBe(5));
});

test("a fund that was opened before shows its figures at once, but not to another user", async () => {
  const first = open("000005");
  await vi.waitFor(() => expect(first.charts.performance.points.length).toBeGreaterThan(0));
  await world.reply({ path: "/market/fund/detail", held: true });
  const again = open("000005");
  expect(again.detail).toEqual(first.detail);
  await vi.waitFor(() => expect(again.charts.performance.points.length).toBeGreaterThan(0));
  // The charts have arrived while the record's reply is still held, so they were loaded from the
  // remembered record.
  expect(again.detail).toBe(first.detail);
  await world.settle();
  await vi.waitFor(() => expect(again.detail).not.toBe(first.detail));
  // Each opening asks for the series once. The fresh record doesn't ask again, because the charts
  // were loaded ahead of it.
  expect(await asked("/trade/accProfitSeries")).toBe(2);
  sessionStore.setToken("another");
  expect(open("000005").detail).toBeUndefined();
});
