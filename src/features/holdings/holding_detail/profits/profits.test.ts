import { beforeEach, expect, test, vi } from "vitest";
import "@/api/trade/TradeApi";
import { dialogText } from "../../../../../tests/screen";
import { success, worldAt } from "../../../../../tests/world";
import { FundProfitDetailPageState, profitPeriods } from "./FundProfitDetailPageState";

const world = worldAt(location.origin);
const PATH = "/holding/fundProfitRecords";

beforeEach(() => world.reset());

const answer = (latestProfit: string, more = {}) =>
  world.reply({ path: PATH, body: success({ latestProfit }), ...more });

function choose(state: FundProfitDetailPageState, label: string): void {
  const period = profitPeriods.find((one) => one.label === label);
  if (period) state.choose(period);
}

test("each period shows its own reply, and is requested only once", async () => {
  const state = new FundProfitDetailPageState("000003");
  const asked = async () => (await world.requests(PATH)).map(({ query }) => query.periodType);
  await answer("+1.00");
  await state.load();
  await answer("+7.00", { held: true });
  choose(state, "近一周收益");
  await vi.waitFor(async () => expect(await asked()).toHaveLength(2));
  expect([state.total, state.records?.latestProfit]).toEqual([undefined, "+1.00"]);
  await answer("+30.00");
  choose(state, "近一月收益");
  await vi.waitFor(() => expect(state.total).toBe("+30.00"));
  await world.settle();
  expect(state.total).toBe("+30.00");
  choose(state, "近一周收益");
  await vi.waitFor(() => expect(state.total).toBe("+7.00"));
  expect(await asked()).toEqual(["ytd", "1w", "1m"]);
});

test("a failed period doesn't affect the others", async () => {
  const state = new FundProfitDetailPageState("000003");
  await answer("+1.00");
  await state.load();
  await world.reply({ path: PATH, body: { code: "E1", msg: "系统维护中" } });
  choose(state, "近一年收益");
  await vi.waitFor(() =>
    expect([state.hasFailed, dialogText()]).toEqual([true, expect.stringContaining("系统维护中")]),
  );
  choose(state, "今年来收益");
  await vi.waitFor(() => expect(state.hasFailed).toBe(false));
  expect(state.total).toBe("+1.00");
});
