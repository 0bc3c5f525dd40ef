import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { PlanChange } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { sessionStore } from "@/core/store/SessionStore";
import { goBack } from "@/ui_kit/navigation/navigation";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { passCaptcha } from "../../../../tests/phone";
import { dialogText, pressInDialog, toastText } from "../../../../tests/screen";
import { loadSheets } from "../../../../tests/typedPassword";
import { success, worldAt } from "../../../../tests/world";
import { AipPlanDetailPageState } from "./detail/AipPlanDetailPageState";
import { contentLines, debitTexts } from "./detail/planTexts";
import { AIPManagerPageState } from "./list/AIPManagerPageState";

vi.mock("@/features/verification/sheets/passwordSheet", () => import("../../../../tests/typedPassword"));
beforeAll(loadSheets);
vi.mock("@/core/time", async (importOriginal) => ({ ...(await importOriginal<object>()), pause: async () => {} }));

const world = worldAt(location.origin);
const RECORDS = "/aip/aipDetailRecords";
const bodies = async (path: string) => (await world.requests(path)).map(({ body }) => body);

beforeEach(async () => {
  await world.reset();
  pageStack.reset("HomePage", undefined);
});

async function logIn(uid: number): Promise<void> {
  await world.change({ sessions: { [`of ${uid}`]: uid } });
  sessionStore.setToken(`of ${uid}`);
  await UserCenterApi.getMemberInfo();
}

async function open(fund: string): Promise<AipPlanDetailPageState> {
  const plans = await TradeApi.getAipList("");
  const {
    code = "",
    name = "",
    protocolNo = "",
    tradeType = 0,
    matched,
  } = plans.find((plan) => plan.name === fund) ?? {};
  const args = { code, name, protocolNo, tradeType, matched };
  const state = new AipPlanDetailPageState(pageStack.push("AipPlanDetailPage", args), args);
  state.start();
  await vi.waitFor(() => expect(state.plan).toBeDefined());
  await vi.waitFor(() => expect(state.records.isLoading).toBe(false));
  return state;
}

test("a plan's texts are split at their marks, and are empty without them", () => {
  expect(contentLines("每周三定投\n@银行卡 转入 基金")).toEqual(["每周三定投", "银行卡 转入 基金"]);
  expect(debitTexts("周三转入￥元")).toEqual(["周三转入", "元"]);
  for (const text of [undefined, "", "周三转入500元", "￥元"]) expect(debitTexts(text)).toEqual(["", ""]);
});

test("a plan can be paused, resumed and ended", async () => {
  await logIn(10001);
  const state = await open("岚石沪深300ETF联接A");
  const settles = (status: string) => vi.waitFor(() => expect(state.plan?.status).toBe(status));
  state.pause();
  expect(state.isPaused).toBe(false);
  pressInDialog("确认暂停");
  await settles("定投已暂停");
  expect(toastText()).toBe("修改定投计划状态成功");
  state.resume();
  await settles("进行中");
  state.end();
  pressInDialog("确认终止");
  await settles("已终止");
  expect(await bodies("/aip/modifyAipStatus")).toMatchObject([{ aipStatus: 0 }, { aipStatus: 1 }, { aipStatus: 2 }]);
});

test("after a captcha, the plan is requested only once more", async () => {
  await logIn(10001);
  await world.reply({ path: "/aip/aipDetail", body: { code: "A0302", msg: "请完成人机验证" } });
  const opening = open("岚石沪深300ETF联接A");
  await passCaptcha();
  await opening;
  await world.settle();
  expect(await world.requests("/aip/aipDetail")).toHaveLength(2);
});

test("a plan that was paused or ended on another phone can't be changed, and the user is told why", async () => {
  await logIn(10001);
  const state = await open("岚石沪深300ETF联接A");
  await TradeApi.modifyAipStatus(state.plan ?? {}, PlanChange.pause, "246810");
  await state.modify();
  expect([toastText(), state.isPaused, pageStack.top?.name]).toEqual(["定投已暂停", true, "AipPlanDetailPage"]);
  await TradeApi.modifyAipStatus(state.plan ?? {}, PlanChange.end, "246810");
  state.resume();
  await vi.waitFor(() => expect(dialogText()).toBe("该定投计划已终止我知道了"));
  await vi.waitFor(() => expect(state.hasEnded).toBe(true));
});

test("修改 opens the plan that was just loaded, even while the page is reloading", async () => {
  await logIn(10001);
  const state = await open("岚石沪深300ETF联接A");
  await world.reply({ path: "/aip/aipDetail", held: true });
  eventBus.fire(new TradeChangedEvent(TradeChange.planChanged));
  await vi.waitFor(() => expect(state.plan).toBeUndefined());
  await state.modify();
  await vi.waitFor(() => expect(pageStack.top?.name).toBe("AipPlanEditPage"));
  expect(pageStack.top?.args).toMatchObject({ plan: { code: "000093" } });
});

test("a plan shows its new status even if a later request has failed", async () => {
  await logIn(10001);
  const state = await open("岚石沪深300ETF联接A");
  await TradeApi.modifyAipStatus(state.plan ?? {}, PlanChange.pause, "246810");
  await world.reply({ path: "/aip/aipDetail", held: true });
  await world.reply({ path: "/aip/aipDetail", status: 500 });
  eventBus.fire(new TradeChangedEvent(TradeChange.planChanged));
  await vi.waitFor(async () => expect(await world.requests("/aip/aipDetail")).toHaveLength(2));
  await state.modify();
  await world.settle();
  await vi.waitFor(() => expect(state.isPaused).toBe(true));
});

test("if the reply to a pause is lost, the user sees one message, and the plan's status when they return to the page", async () => {
  await logIn(10001);
  const state = await open("岚石沪深300ETF联接A");
  await world.reply({ path: "/aip/modifyAipStatus", dropReply: true });
  await world.reply({ path: "/aip/aipDetail", status: 500 });
  state.pause();
  pressInDialog("确认暂停");
  await vi.waitFor(() => expect(state.records.ending).toBe("failed"));
  expect([dialogText(), state.isPaused]).toEqual([expect.stringContaining("以刷新后的状态为准"), false]);
  pageStack.push("TradingRulesPage", undefined).close();
  await vi.waitFor(() => expect(state.isPaused).toBe(true));
});

test("a user of the lowest risk type ends a plan without a password, and the page shows it even if the reply is lost", async () => {
  await logIn(10015);
  const state = await open("岚石价值领航混合A");
  expect(state.matched).toBe(false);
  await world.reply({ path: "/aip/modifyStatus", dropReply: true });
  state.end();
  expect(await bodies("/aip/modifyStatus")).toEqual([]);
  pressInDialog("确认终止");
  await vi.waitFor(() => expect(dialogText()).toContain("以刷新后的状态为准"));
  await vi.waitFor(() => expect(state.hasEnded).toBe(true));
  expect(await bodies("/aip/modifyStatus")).toHaveLength(1);
});

test("ending a plan needs the password if the user has got a higher risk type on another phone", async () => {
  await logIn(10015);
  const state = await open("岚石价值领航混合A");
  await world.change({ clients: { 600015: { risk: { ability: "03" } } } });
  state.end();
  pressInDialog("确认终止");
  await vi.waitFor(() => expect(state.hasEnded).toBe(true));
  expect([await bodies("/aip/modifyStatus"), await bodies("/aip/modifyAipStatus")]).toMatchObject([
    [],
    [{ aipStatus: 2 }],
  ]);
});

test("a plan that is too risky for the user continues once they have a higher risk type", async () => {
  await logIn(10015);
  const state = await open("岚石价值领航混合A");
  expect(state.plan?.nextTradeContent).toBe("");
  await UserCenterApi.submitRiskPaper("E", "70", false);
  await UserCenterApi.getMemberInfo();
  await vi.waitFor(() => expect(state.plan?.nextTradeContent).toContain("转入"));
});

test("a plan's debits are loaded page by page, also after a failure, and all are reloaded after a change", async () => {
  await logIn(10001);
  const state = await open("岚石沪深300ETF联接A");
  const { records } = state;
  await Promise.all([records.loadMore(), records.loadMore()]);
  await world.reply({ path: RECORDS, status: 500 });
  await records.loadMore();
  expect([records.ending, records.rows.length, state.plan?.status]).toEqual(["failed", 40, "进行中"]);
  await records.loadMore();
  await records.loadMore();
  expect([records.ending, records.rows.length]).toEqual(["end", state.plan?.investedTimes]);
  expect(new Set(records.rows.map(({ applicationNo }) => applicationNo)).size).toBe(records.rows.length);
  expect((await world.requests(RECORDS)).map(({ query }) => query.pageNum)).toEqual(["2", "3", "3", "4"]);
  eventBus.fire(new TradeChangedEvent(TradeChange.planChanged));
  const all = records.rows.length;
  await vi.waitFor(async () => expect(await world.requests(RECORDS)).toHaveLength(7));
  await vi.waitFor(() => expect([records.isLoading, records.rows.length]).toEqual([false, all]));
});

test("the back arrow of the list leads on if the user comes from a new plan", () => {
  const args = { onDone: vi.fn() };
  const state = new AIPManagerPageState(pageStack.push("AIPManagerPage", args), args);
  state.start();
  goBack();
  expect([args.onDone.mock.calls, pageStack.top?.name]).toEqual([[[true, ""]], "AIPManagerPage"]);
  state.life.end();
});

test("the list warns a user of the lowest risk type once, also after a captcha, and counts the ended plans again", async () => {
  await logIn(10015);
  await world.reply({ path: "/aip/aipList", body: { code: "A0302", msg: "请完成人机验证" } });
  const state = new AIPManagerPageState(pageStack.push("AIPManagerPage", undefined));
  state.start();
  await passCaptcha();
  await vi.waitFor(() => expect(dialogText()).toContain("这些定投计划将被终止"));
  pressInDialog("我知道了");
  await vi.waitFor(() => expect(state.endedCount).toBe(0));
  (await open("岚石价值领航混合A")).end();
  pressInDialog("确认终止");
  await vi.waitFor(() => expect([state.plans.value?.length, state.endedCount]).toEqual([1, 1]));
  await world.reply({ path: "/aip/aipList", body: success([{ matched: false }]) });
  await state.load();
  expect(dialogText()).toBe("");
});
