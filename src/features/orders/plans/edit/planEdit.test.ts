import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import type { AipDetailVO } from "@/api/trade/plans";
import type { PurchaseApplyVO, UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { Big } from "@/core/decimal";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { setClocks } from "../../../../../tests/clock";
import { investorAtHome } from "../../../../../tests/investor";
import { passCaptcha } from "../../../../../tests/phone";
import { dialogText, openPages, pressInDialog } from "../../../../../tests/screen";
import { loadSheets } from "../../../../../tests/typedPassword";
import { success, worldAt } from "../../../../../tests/world";
import { AipPlanEditPageState } from "./AipPlanEditPageState";
import { obstacleToPlan } from "./planChecks";
import { cycleOf, cycleText, weeklyFrom } from "./planCycle";

vi.mock("@/features/verification/sheets/passwordSheet", () => import("../../../../../tests/typedPassword"));
beforeAll(loadSheets);

const card: UserPaymentVO = { buyChannel: 0, perTrade: 50_000, recentUsed: false };
const terms = { minPerBuyAmount: 10, maxPerBuyAmount: 1_000_000 } as PurchaseApplyVO;

test.each<[number | undefined, boolean, string | undefined]>([
  [undefined, true, "请输入购买金额"],
  [undefined, false, "最低买入10.0元"],
  [9.99, true, "最低买入10.0元"],
  [10, true, undefined],
  [10, false, "请设置定投计划周期"],
  [50_001, true, "买入金额超出银行单笔限额，请更换支付方式"],
  [1_000_001, true, "买入金额超出单笔最高申购限额100.00万元"],
])("a plan of %s yuan, with a cycle: %s, shows the message %s", (yuan, hasCycle, obstacle) => {
  const amount = yuan === undefined ? undefined : Big(yuan);
  expect(obstacleToPlan({ amount, payment: card, hasCycle }, terms)).toBe(obstacle);
});

test("a cycle is read from a plan, or proposed for the weekday of a date", () => {
  const textOf = (investCycle: number, investCycleValue: string) => {
    const cycle = cycleOf({ investCycle, investCycleValue } as AipDetailVO);
    return cycle && cycleText(cycle);
  };
  expect([textOf(0, "05"), textOf(2, "3"), textOf(0, "31"), textOf(0, "32"), textOf(1, "")]).toEqual([
    "每月/5日",
    "每两周/周三",
    "每月/31日",
    undefined,
    undefined,
  ]);
  expect(["2026-03-17", "2026-03-21", "", undefined].map(weeklyFrom)).toEqual([
    { kind: 1, day: 2 },
    undefined,
    undefined,
    undefined,
  ]);
});

describe("the page of a plan", () => {
  const world = worldAt(location.origin);
  const fund = { code: "000003", name: "岚石创新成长混合A" };

  beforeEach(() => investorAtHome(world));

  async function open(plan?: AipDetailVO): Promise<AipPlanEditPageState> {
    const args = { ...fund, plan };
    const state = new AipPlanEditPageState(pageStack.push("AipPlanEditPage", args), args);
    state.start();
    await vi.waitFor(() => expect(state.schedule.firstDebit).toBeDefined());
    await vi.waitFor(() => expect(state.form.terms).toBeDefined());
    state.form.consent.give();
    return state;
  }

  const type = (state: AipPlanEditPageState, text: string) => state.form.amount.edit(text);
  const added = async () => (await world.requests("/aip/addAip")).map(({ body }) => body as Record<string, unknown>);

  test("submits the plan as it is when the user presses the button", async () => {
    const state = await open();
    type(state, "500");
    await state.confirm();
    expect(await added()).toMatchObject([{ amount: 500, investCycle: 1, investCycleValue: "04", buyChannel: 0 }]);
    expect(openPages()).toEqual(["HomePage", "TradeResultPage"]);
  });

  test("shows the existing plans and asks, before it submits another one after a lost reply", async () => {
    const state = await open();
    type(state, "500");
    await world.reply({ path: "/aip/addAip", dropReply: true });
    await state.confirm();
    expect(dialogText()).toContain("请先查看“我的定投”");
    pressInDialog("我知道了");
    const again = state.confirm();
    await vi.waitFor(() => expect(dialogText()).toMatch(/定投过岚石创新成长混合A.*500.00元，进行中/s));
    expect(await added()).toHaveLength(1);
    pressInDialog("再交易一笔");
    await again;
    expect(openPages()).toEqual(["HomePage", "TradeResultPage"]);
    expect(await TradeApi.getAipList(fund.code)).toHaveLength(2);
  });

  test("can't submit the plan until the first debit of a new cycle is loaded", async () => {
    const state = await open();
    type(state, "500");
    state.form.finishTyping();
    expect(state.canConfirm).toBe(true);
    const dates = "/aip/firstDeductionDate";
    await world.reply({ path: dates, held: true, body: success({ firstDeductDate: "outdated" }) });
    await world.reply({ path: dates, status: 500 });
    state.schedule.choose({ kind: 0, day: 1 });
    await vi.waitFor(async () => expect(await world.requests(dates)).toHaveLength(2));
    state.schedule.choose({ kind: 0, day: 28 });
    expect(state.canConfirm).toBe(false);
    await vi.waitFor(() => expect(state.schedule.hasFailed).toBe(true));
    await world.settle();
    expect(state.canConfirm).toBe(false);
    state.schedule.reload();
    await vi.waitFor(() => expect(state.canConfirm).toBe(true));
    await state.confirm();
    expect(await added()).toMatchObject([{ investCycle: 0, investCycleValue: "28", firstInvestDate: "2026-03-30" }]);
  });

  async function findPlan(ofFund = ""): Promise<AipDetailVO> {
    const [{ code = "", protocolNo = "", tradeType } = {}] = await TradeApi.getAipList(ofFund);
    return TradeApi.getAipDetail(code, protocolNo, tradeType);
  }

  /** Changes a plan in the simulated back-end, as another phone would. */
  function changeElsewhere({ protocolNo = "" }: AipDetailVO, name: string, terms: object): Promise<unknown> {
    const at = "2026-03-18 10:00:00";
    return world.change({
      books: { 600001: { plans: { [protocolNo]: { name, terms: [{ at, state: "running", ...terms }] } } } },
    });
  }

  test("submits changes from another phone with the plan, except for what the user has changed here", async () => {
    const plan = await findPlan();
    await changeElsewhere(plan, "养老", { amount: 700, cycle: 0, cycleDay: 31 });
    const state = await open(plan);
    expect(state).toMatchObject({ planName: "养老", form: { amount: { text: "700.0" } } });
    type(state, "800");
    await changeElsewhere(plan, "教育", { amount: 900, cycle: 0, cycleDay: 30 });
    await state.form.load();
    await vi.waitFor(() => expect(state.canConfirm).toBe(true));
    await state.confirm();
    const kept = { planName: "教育", investCycle: 0, investCycleValue: "30", firstInvestDate: "2026-03-30" };
    expect(await world.requests("/aip/modifyAip")).toMatchObject([{ body: { amount: 800, ...kept } }]);
  });

  test("doesn't load the plan while the form's terms need a captcha, so that one captcha is enough", async () => {
    const plan = await findPlan();
    await world.reply({ path: "/trade/applyAip", body: { code: "A0302", msg: "请完成人机验证" } });
    const opening = open(plan);
    await passCaptcha();
    await opening;
    expect(await world.requests("/aip/aipDetail")).toHaveLength(2);
  });

  test("keeps the bank card of the plan that the user changes", async () => {
    const plan = await findPlan();
    const { protocolNo } = plan;
    const state = await open(plan);
    expect(state.form.yuan.toNumber()).toBe(plan.applyMoney);
    await state.confirm();
    const [request] = await world.requests("/aip/modifyAip");
    const { bankSerial, tradeAccountNo } = plan;
    expect(request?.body).toMatchObject({ protocolNo, bankSerial, tradeAccountNo, moneyAccount: `M${tradeAccountNo}` });
    expect(state.form.payments[0]?.bankSerial).not.toBe(bankSerial);
  });

  test.each([
    [
      "keeps the numbers of the plan's card if only another card of its bank is offered",
      { tradeAccountNo: "another", bankCardNo: "1" },
      true,
    ],
    ["can't change a plan whose bank is no longer offered", { bankSerial: "another" }, false],
  ])("%s", async (_, changed, isOffered) => {
    const plan = await findPlan("000093");
    const { userPayments, ...terms } = await TradeApi.applyAip("000093", "");
    const others = userPayments.map((payment) => ({ ...payment, ...changed }));
    await world.reply({ path: "/trade/applyAip", times: 2, body: success({ ...terms, userPayments: others }) });
    const state = await open(plan);
    expect([state.canConfirm, state.obstacle?.includes("无法修改") ?? false]).toEqual([isOffered, !isOffered]);
    await state.confirm();
    const { bankSerial, tradeAccountNo } = plan;
    const kept = { bankSerial, tradeAccountNo, moneyAccount: `M${tradeAccountNo}` };
    expect(await world.requests("/aip/modifyAip")).toMatchObject(isOffered ? [{ body: kept }] : []);
  });

  test("submits the name 定投计划 for a plan without a name", async () => {
    const plan = await findPlan();
    await world.change({ books: { 600001: { plans: { [plan.protocolNo ?? ""]: { name: "" } } } } });
    const state = await open({ ...plan, planName: "定投计划" });
    await state.confirm();
    expect(await world.requests("/aip/modifyAip")).toMatchObject([{ body: { planName: "定投计划" } }]);
  });

  test.each([
    ["shows a new date of the first debit before it submits the plan", { kind: 1, day: 4 }, "2026-03-26", 0],
    ["submits the plan at once if the first debit has the same date", { kind: 0, day: 28 }, "2026-03-30", 1],
  ])("%s, when it was open overnight", async (_, cycle, firstInvestDate, orders) => {
    const state = await open();
    state.schedule.choose(cycle);
    await vi.waitFor(() => expect(state.schedule.firstDebit).toBeDefined());
    type(state, "500");
    setClocks("2026-03-19T08:00:00+08:00");
    await state.confirm();
    expect([state.schedule.firstDebit?.firstDeductDate, await added()]).toMatchObject([
      firstInvestDate,
      Array(orders).fill({ firstInvestDate }),
    ]);
    if (orders === 0) await state.confirm();
    expect(await added()).toMatchObject([{ firstInvestDate }]);
  });
});
