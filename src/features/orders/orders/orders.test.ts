import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import { ORDERS_A_PAGE, type OrderVO } from "@/api/trade/orders";
import type { MergedPayResultVO } from "@/api/trade/submission";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { SharedPrefsStore } from "@/core/store/appStores";
import { sessionStore } from "@/core/store/SessionStore";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { setClocks } from "../../../../tests/clock";
import { dialogText, openPages, pressInDialog } from "../../../../tests/screen";
import { loadSheets } from "../../../../tests/typedPassword";
import { success, worldAt } from "../../../../tests/world";
import { OrderDetailPageState } from "./detail/OrderDetailPageState";
import { nameAndCode } from "./detail/orderTitles";
import { TransactionRecordsPageState } from "./records/TransactionRecordsPageState";
import { TradeResultPageState } from "./result/TradeResultPageState";

vi.mock("@/features/verification/sheets/passwordSheet", () => import("../../../../tests/typedPassword"));
beforeAll(loadSheets);
vi.mock("@/core/time", async (importOriginal) => ({ ...(await importOriginal<object>()), pause: async () => {} }));

const world = worldAt(location.origin);

beforeEach(async () => {
  await world.reset();
  await world.change({ sessions: { one: 10001 } });
  sessionStore.setToken("one");
  await UserCenterApi.getMemberInfo();
  pageStack.reset("HomePage", undefined);
});

function started<S extends { start(): void }>(state: S): S {
  state.start();
  return state;
}

test.each([
  ["岚石创新成长混合A(000003)", "岚石创新成长混合A", "000003"],
  ["岚石智选配置混合(FOF)A(000035)", "岚石智选配置混合(FOF)A", "000035"],
  ["岚石智选配置混合(FOF)A", "岚石智选配置混合(FOF)A", ""],
])("%s is split into %s and %s", (title, ...parts) => {
  expect(nameAndCode(title)).toEqual(parts);
});

describe("an order", () => {
  async function open(orderState: string): Promise<OrderDetailPageState> {
    const records = started(new TransactionRecordsPageState(""));
    await vi.waitFor(() => expect(records.records.rows).not.toHaveLength(0));
    const { orderNo = "" } = records.records.rows.find(({ state }) => state === orderState) ?? {};
    const order = started(new OrderDetailPageState({ orderNo }));
    await vi.waitFor(() => expect(order.detail.value?.orderNo).toBe(orderNo));
    return order;
  }

  test("can be cancelled, which fires one event", async () => {
    const heard = vi.fn();
    const life = new Lifetime();
    life.on(TradeChangedEvent, ({ kind }) => heard(kind));
    const order = await open("待确认");
    order.action?.onPress();
    await vi.waitFor(() => expect(order.detail.value?.orderTitle).toBe("买入已撤单"));
    life.end();
    expect(heard.mock.calls).toEqual([[TradeChange.orderCancelled]]);
    expect(order.action).toBeUndefined();
  });

  test.each([
    ["is rejected after 15:00", () => setClocks("2026-03-18T15:00:01+08:00"), "该订单已不可撤销", "买入待确认"],
    [
      "succeeds without a reply",
      () => world.reply({ path: "/trade/cancel", dropReply: true }),
      "暂未收到",
      "买入已撤单",
    ],
  ])("shows its current status when the cancellation %s", async (_, happen, told, title) => {
    const order = await open("待确认");
    await happen();
    order.action?.onPress();
    await vi.waitFor(() => expect(dialogText()).toContain(told));
    await vi.waitFor(() => expect(order.action).toBeUndefined());
    expect(order.detail.value?.orderTitle).toBe(title);
    pressInDialog("我知道了");
  });

  test.each([
    [{ type: 3, protocolNo: "P1", revocable: true }, "查看定投计划"],
    [{ type: 3, protocolNo: "", revocable: true }, "撤单"],
    [{ type: 3, protocolNo: "", revocable: false }, undefined],
  ])("with %j has the button %s", async (data, text) => {
    await world.reply({ path: "/trade/orderDetail", body: success(data) });
    const order = started(new OrderDetailPageState({ orderNo: "1" }));
    await vi.waitFor(() => expect(order.detail.value).toBeDefined());
    expect(order.action?.text).toBe(text);
  });
});

describe("the result of a trade", () => {
  const open = async (args: Partial<PageArguments<"TradeResultPage">>, data: object = { type: 0, orderNo: "7" }) => {
    await world.reply({ path: "/trade/tradeResult", body: success(data) });
    const given = { orderNo: "1", ...args };
    const state = started(new TradeResultPageState(pageStack.push("TradeResultPage", given), given));
    await vi.waitFor(() => expect(state.result.value).toBeDefined());
    return state;
  };
  const part = (code: string, amount?: number): MergedPayResultVO => ({
    code,
    msg: "",
    data: amount === undefined ? undefined : { paymentName: "泉钱袋", orderNo: "1", amount },
  });

  test.each([
    [[part("00000", 600.1), part("00000", 400.2)], "1000.3", 0],
    [[part("00000", 600.1), part("A1310")], "600.1", 2],
    [[part("A1310", 600.1)], undefined, 0],
  ])("shows the parts of a split payment only if one has failed (%#)", async (mergedPayResults, applied, told) => {
    const state = await open({ buyAmount: 1_000, mergedPayResults });
    const [request] = await world.requests("/trade/tradeResult");
    expect(request?.query.tradeExt).toBe(applied && `{"buyAmount":1000.0,"applyAmount":${applied}}`);
    expect(state.partsWithFailures).toHaveLength(told);
  });

  test("leads to the plans, to where the purchase was begun, or to the tab 我的", async () => {
    (await open({ protocolNo: "P1", code: "000003" }, { type: 3 })).finish();
    expect(pageStack.top).toMatchObject({ name: "AIPManagerPage", args: { code: "000003", initialTab: 1 } });
    const onDone = vi.fn();
    (await open({ onDone })).finish();
    expect(onDone.mock.calls).toEqual([[true, "7"]]);
    const last = await open({});
    last.finish();
    last.finish();
    expect(openPages()).toEqual(["HomePage"]);
    expect(pageStack.top).toMatchObject({ args: { initTab: "my" } });
  });

  test("opens no dialog if it can't be loaded, because the trade itself has succeeded", async () => {
    await world.reply({ path: "/trade/tradeResult", status: 502 });
    const state = started(
      new TradeResultPageState(pageStack.push("TradeResultPage", { orderNo: "1" }), { orderNo: "1" }),
    );
    await vi.waitFor(() => expect(state.result.status).toBe("failed"));
    expect(dialogText()).toBe("");
  });

  test("offers the way back to the reward mall once for each kind of task", async () => {
    await SharedPrefsStore.saveTaskList(["首次定投|u", "首次交易|u", "交易满五次|u"]);
    await open({}, { type: 3 });
    await vi.waitFor(() => expect(dialogText()).toContain("返回沐可商城首页"));
    const tasks = ["首次交易|u", "交易满五次|u", "首次定投|d"];
    expect(await SharedPrefsStore.readTaskList()).toEqual(tasks);
    pageStack.reset("HomePage", undefined);
    await SharedPrefsStore.saveTaskList(["再次定投|u"]);
    await open({}, { type: 3 });
    expect(await SharedPrefsStore.readTaskList()).toEqual(["再次定投|u"]);
  });
});

describe("the list of orders", () => {
  const PATH = "/trade/orderList";
  const page = (first: number, count = ORDERS_A_PAGE) =>
    success({ orderList: Array.from({ length: count }, (_, index) => ({ orderNo: `${first + index}` })) });
  const open = async (tab: number) => {
    const state = started(new TransactionRecordsPageState("000003"));
    await vi.waitFor(async () => expect(await world.requests(PATH)).toHaveLength(1));
    state.selectTab(tab);
    await vi.waitFor(() => expect(state.records.isLoading).toBe(false));
    return state;
  };

  test.each([
    [0, ["", "", "", ""]],
    [1, ["", "", "99", "99"]],
  ])("of tab %d continues after its last order, also after a failed page", async (tab, bounds) => {
    // The first reply goes to the first tab, which loads its orders when the page opens.
    if (tab === 1) await world.reply({ path: PATH, body: page(500) });
    for (const body of [page(0), page(50)]) await world.reply({ path: PATH, body });
    await world.reply({ path: PATH, status: 500 });
    // The last page begins with an order that is already shown, because a new order has moved all others down by one.
    await world.reply({ path: PATH, body: page(99, 11) });
    const { records } = await open(tab);
    await Promise.all([records.loadMore(), records.loadMore()]);
    await records.loadMore();
    expect([records.ending, records.rows.length, dialogText()]).toEqual(["failed", 100, ""]);
    await records.loadMore();
    expect([records.ending, records.rows.length]).toEqual(["end", 110]);
    const asked = (await world.requests(PATH)).slice(-4).map(({ query }) => query);
    expect(asked.map(({ pageNum }) => pageNum)).toEqual(["1", "2", "3", "3"]);
    expect(asked.map(({ upperBound }) => upperBound)).toEqual(bounds);
  });

  test("ignores the reply for a tab that the user has left, even a failure", async () => {
    await world.reply({ path: PATH, status: 500, held: true });
    await world.reply({ path: PATH, body: page(0, 1) });
    const { records } = await open(1);
    await world.settle();
    expect([records.rows.length, dialogText()]).toEqual([1, ""]);
  });

  test("is reloaded when the user returns from an order, and may be empty then", async () => {
    for (const body of [page(0), page(50, 2), page(0, 0)]) await world.reply({ path: PATH, body });
    const state = await open(0);
    await state.records.loadMore();
    expect(state.records.rows).toHaveLength(52);
    state.open({ orderNo: "1" } as OrderVO);
    pageStack.top?.close();
    await vi.waitFor(() => expect(state.records.ending).toBe("empty"));
  });
});
