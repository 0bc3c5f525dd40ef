/*
 * Tests the list of all funds, its estimates and its filter, from the order within a list up to
 * the requests that the page state sends. The list tests share a fixed set of funds and compare
 * the codes of the shown ones as a single string. The later tests queue replies in a simulated
 * back-end, which is reset before each test, and then read back the queries it received.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import type { FundListItemVO } from "@/api/market/funds";
import "@/api/market/MarketApi";
import { Lifetime } from "@/core/Lifetime";
import { dialogText, pressInDialog } from "../../../../tests/screen";
import { success, worldAt } from "../../../../tests/world";
import { FundEstimates } from "../FundEstimates";
import { FundList } from "./FundList";
import { noFilter, toggleOption } from "./filter/filterOptions";
import { TotalFundsPageState } from "./TotalFundsPageState";

const fund = (code: string, more: Partial<FundListItemVO>) => ({ code, name: code, ...more }) as FundListItemVO;
/**
 * The order of the reply matters here: the cash funds are not at its end, yet they end the full
 * list. `stock2` and `cash2` have no `monthChange`, and `new1` has no estimate.
 */
const funds = [
  fund("cash1", { cashFundCode: true, secondaryFundType: 10, monthChange: 9 }),
  fund("stock1", { fundTypeCode: 1, secondaryFundType: 31, change: 1, monthChange: -2, estimatedNavChange: 0 }),
  fund("bond1", { fundTypeCode: 2, secondaryFundType: 20, monthChange: 0.5, estimatedNavChange: -1 }),
  fund("stock2", { fundTypeCode: 1, secondaryFundType: 40, change: -1, estimatedNavChange: 2 }),
  fund("new1", { fundTypeCode: 1, secondaryFundType: 31, change: 2, monthChange: 3 }),
  fund("cash2", { cashFundCode: true, secondaryFundType: 10 }),
];
const listOf = (totalFundList: FundListItemVO[]) =>
  new FundList({ totalFundList, navUpdateDate: "2026-03-17", types: undefined }, new Lifetime());

describe("the list of all funds", () => {
  // The month's changes of new1, bond1, stock2 and stock1 are 3, 0.5, missing and -2, so the
  // missing one stands where 0 would.
  test.each<[string, (list: FundList) => void, string]>([
    [
      "begins with the best funds of the month, and ends with cash funds",
      () => {},
      "new1 bond1 stock2 stock1 cash1 cash2",
    ],
    ["reverses the order", (list) => list.toggleSort("month"), "stock1 stock2 bond1 new1 cash1 cash2"],
    ["shows a tab's funds in the order of the reply", (list) => list.selectTab(1), "stock1 stock2 new1"],
    ["shows the cash funds", (list) => list.selectTab(3), "cash1 cash2"],
    ["keeps its order for a finer type", (list) => list.selectSecondaryType(31), "new1 stock1"],
    [
      "keeps the finer type for another order",
      (list) => {
        list.selectTab(1);
        list.selectSecondaryType(31);
        list.toggleSort("value");
      },
      "new1 stock1",
    ],
    [
      "puts funds without an estimate last in both orders",
      (list) => {
        // After two toggles the smallest estimate comes first: bond1 with -1, then stock2 with 2.
        // stock1 has 0 and follows as unchanged, then new1 without any.
        list.toggleSort("estimate");
        list.toggleSort("estimate");
      },
      "bond1 stock2 stock1 new1 cash1 cash2",
    ],
  ])("%s", (_, act, codes) => {
    const list = listOf(funds);
    act(list);
    expect(list.shownFunds.map(({ code }) => code).join(" ")).toBe(codes);
  });

  test("loses no fund whose figure is absurdly large", () => {
    // 1e308 times 10,000 would overflow to infinity. `sortByRate` limits rates to 2,000,000 either
    // way first, so the fund's index can still be read back from its key.
    const list = listOf([fund("fall", { monthChange: -1e308 }), ...funds, fund("rise", { monthChange: 1e308 })]);
    expect(list.shownFunds.map(({ code }) => code).join(" ")).toBe("rise new1 bond1 stock2 stock1 fall cash1 cash2");
  });

  test("has a tab for other funds while there are any, and offers the finer types of a tab", () => {
    const list = listOf(funds);
    expect([list.tabs.length, list.secondaryTypes]).toEqual([4, [10, 31, 20, 40]]);
    list.selectTab(1);
    // Choosing a tab drops the initial order, and the finer types now come from that tab's funds
    // alone.
    expect([list.sort, list.secondaryTypes]).toEqual(["none", [31, 40]]);
    list.selectTab(3);
    // Both cash funds have type 10, yet no finer types are offered for them.
    expect(list.secondaryTypes).toEqual([]);
    expect(listOf([...funds, fund("other", { fundTypeCode: 3 })]).tabs.at(-1)?.title).toBe("其他");
  });
});

const world = worldAt(location.origin);
const ESTIMATES = "/market/fund/navEstimate";
beforeEach(() => world.reset());

test("estimates are requested for 200 funds at a time, and again only while they can change", async () => {
  const codes = Array.from({ length: 300 }, (_, index) => String(index));
  const estimate = { productCode: "3", estimatedNav: 1.5, estimatedChange: 2, estimatedNavUpdatable: true };
  const closed = { productCode: "4", estimatedNav: 0, estimatedChange: 7, estimatedNavUpdatable: false };
  // The first reply answers the first 200 codes, and the failure hits the request for the
  // remaining 100.
  await world.reply({ path: ESTIMATES, body: success([estimate, closed]) });
  await world.reply({ path: ESTIMATES, status: 500 });
  const estimates = new FundEstimates(new Lifetime(), codes);
  await estimates.refresh();
  expect(estimates.of(fund("3", {}))).toEqual({ nav: 1.5, change: 2 });
  // The reply's net value of 0 replaces the fund's own 1, and the change of 7 that came with it is
  // given as 0.
  expect(estimates.of(fund("4", { estimatedNav: 1 }))).toEqual({ nav: 0, change: 0 });
  // The reply didn't mention code 5, so the fund's own figures are used.
  expect(estimates.of(fund("5", { estimatedNav: 1, estimatedNavChange: 3 }))).toEqual({ nav: 1, change: 3 });
  await estimates.refresh();
  const asked = (await world.requests(ESTIMATES)).map(({ query }) => query.productCodes?.split(","));
  // From the first batch only code 3 is asked for again: 4 can no longer change, and the others
  // got no estimate. The failed batch is repeated whole.
  expect(asked).toEqual([codes.slice(0, 200), codes.slice(200), ["3", ...codes.slice(200)]]);
});

test("the filter's options are sent in the order in which they were chosen, and a failure is shown", async () => {
  const state = new TotalFundsPageState(true);
  state.start();
  await vi.waitFor(() => expect(state.funds.value).toBeDefined());
  expect(state.isFiltered).toBe(false);
  // Queued after the first list has loaded, so that the failure meets the filtered request.
  await world.reply({ path: "/market/fund/all", body: { code: "B0001", msg: "系统繁忙" } });
  const closed = toggleOption(noFilter, "交易状态", "暂停交易");
  state.filter(toggleOption(toggleOption(closed, "交易状态", "开放申购"), "风险等级", "高风险(R5)"));
  await vi.waitFor(() => expect(dialogText()).toContain("系统繁忙"));
  pressInDialog("我知道了");
  expect([state.isFiltered, state.funds.error?.message]).toEqual([true, "系统繁忙"]);
  // Toggling the option a second time removes it, so the selection is empty again and the third
  // query equals the first.
  state.filter(toggleOption(closed, "交易状态", "暂停交易"));
  await vi.waitFor(() => expect(state.funds.error).toBeUndefined());
  const asked = (await world.requests("/market/fund/all")).map(({ query }) => query);
  const all = { fundStatusList: "", riskLevelList: "", periodTypeList: "", investPlanable: "true" };
  expect(asked).toEqual([all, { ...all, fundStatusList: "9,0", riskLevelList: "4" }, all]);
  state.life.end();
});
