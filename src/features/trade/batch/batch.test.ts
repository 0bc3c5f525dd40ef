import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import type { BatchPurchaseItemResultVO } from "@/api/trade/batchPurchase";
import type { UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { watchListStore } from "@/api/watch_list";
import { Big } from "@/core/decimal";
import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent, TradeChangedEvent } from "@/core/events";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { investorAtHome } from "../../../../tests/investor";
import { passCaptcha } from "../../../../tests/phone";
import { dialogText, openPages, toastText } from "../../../../tests/screen";
import { loadSheets } from "../../../../tests/typedPassword";
import { success, worldAt } from "../../../../tests/world";
import { BatchOrderConfirmPageState } from "./BatchOrderConfirmPageState";
import { BatchPurchasePageState } from "./BatchPurchasePageState";
import { batchRules, obstacleToAmount } from "./batchChecks";
import { hasCommonProfitDate } from "./batchResult";
import { costOf } from "./batchTexts";
import { ImportWatchFundsPageState } from "./ImportWatchFundsPageState";

let askedRiskLevel: number | undefined;
vi.mock("@/features/verification", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  AccountGate: {
    async checkBeforeTrade({ fundRiskLevel }: { fundRiskLevel: number }) {
      askedRiskLevel = fundRiskLevel;
      return { mayTrade: true };
    },
  },
}));
vi.mock("@/features/verification/sheets/passwordSheet", () => import("../../../../tests/typedPassword"));
beforeAll(loadSheets);

const card: UserPaymentVO = { buyChannel: 0, perTrade: 50_000, perDay: 0, recentUsed: false };
const cash: UserPaymentVO = { ...card, buyChannel: 1, availableBalance: 20_000, perTrade: 20_000 };
const fund = { minPerBuyAmount: 10, maxPerBuyAmount: 100_000 };
const purchase = (yuan: number, bounds = fund) => ({ yuan: Big(yuan), terms: bounds });

test.each<[number, UserPaymentVO, string | undefined]>([
  [9.99, card, "最低买入10.00元"],
  [50_000, card, undefined],
  [50_000.01, card, "买入金额超出银行单笔限额"],
  [100_000.01, card, "买入金额超出单笔最高申购限额100000.00元"],
  [60_000, { ...card, perTrade: 0 }, undefined],
  [20_000.01, cash, "买入金额超出银行单笔限额"],
])("the message for buying one fund for %d yuan, paid by %j", (yuan, payment, obstacle) => {
  expect(obstacleToAmount(purchase(yuan), payment)).toBe(obstacle);
});

const unbounded = { minPerBuyAmount: 0, maxPerBuyAmount: 0 };
const wrongAmount = "请输入正确的购买金额";
const aboveTrade = "单笔购买金额超出银行卡单笔支付限额";
const aboveDay = "购买总金额超出银行卡单日支付限额";

test.each<[number[], UserPaymentVO, string | undefined]>([
  [[0, 0], card, wrongAmount],
  [[0, 100], card, undefined],
  [[30_000, 60_000], card, aboveTrade],
  [[30_000, 60_000], { ...card, perTrade: 0, perDay: 50_000 }, aboveDay],
  [[30_000, 60_000], { ...card, perDay: 50_000 }, aboveDay],
  [[60_000, 30_000], { ...card, perDay: 50_000 }, aboveTrade],
  [[12_000.5, 7999.5], cash, undefined],
  [[12_000.5, 7999.51], cash, "购买金额超出可用余额"],
])("the message for buying several funds for %j yuan, paid by %j", (amounts, payment, obstacle) => {
  const purchases = amounts.map((yuan) => purchase(yuan, unbounded));
  const told = (all: typeof purchases) => batchRules(all, payment).find(([isBroken]) => isBroken)?.[2];
  expect(told(purchases)).toBe(obstacle);
  expect(told([...purchases, purchase(5)])).toBe(wrongAmount);
});

const bought = (profitDate: number): BatchPurchaseItemResultVO => ({ code: "00000", data: { profitDate } });

test.each([
  [[], false],
  [[bought(900)], true],
  [[bought(900), bought(900)], true],
  [[bought(900), bought(901)], false],
  [[bought(900), { code: "A1301" }], false],
  [[{ code: "A1301" }, { code: "A1301" }], false],
])("whether all funds of %j show their first profit on the same day: %s", (purchaseResultList, isCommon) => {
  expect(hasCommonProfitDate({ purchaseResultList })).toBe(isCommon);
});

const world = worldAt(location.origin);

beforeEach(() => investorAtHome(world));

describe("the funds that a web page suggests", () => {
  async function open(codes: string[]) {
    const state = new ImportWatchFundsPageState(pageStack.push("ImportWatchFundsPage", { codes }), { codes });
    state.start();
    await vi.waitFor(() => expect(state.funds).toHaveLength(codes.length));
    return state;
  }

  test("are only bought if they are ticked, but the risk of all of them counts", async () => {
    const state = await open(["000149", "000003"]);
    state.toggleTick(state.funds[1] as object);
    state.addAndBuy();
    state.addAndBuy();
    expect(askedRiskLevel).toBe(state.funds[1]?.riskLevel);
    await vi.waitFor(() => expect(openPages()).toEqual(["HomePage", "BatchPurchasePage"]));
    expect(pageStack.top?.args).toMatchObject({ requests: [{ code: "000149" }] });
    await vi.waitFor(() => expect(watchListStore.list[0]?.code).toBe("000149"));
  });

  test("count as having an unknown risk if the risk level of one is missing", async () => {
    const state = await open(["000149", "000003"]);
    delete state.funds[0]?.riskLevel;
    state.addAndBuy();
    expect(askedRiskLevel).toBe(-1);
  });

  test("can't be bought if none is ticked", async () => {
    const state = await open(["000003"]);
    state.toggleTick(state.funds[0] as object);
    state.addAndBuy();
    expect(toastText()).toBe("请至少选择一个基金");
    expect(openPages()).toEqual(["HomePage", "ImportWatchFundsPage"]);
  });
});

describe("a purchase of several funds", () => {
  async function open(codes = ["000003", "000005", "000007"]) {
    const args = { requests: codes.map((code) => ({ code, name: code })), riskLevel: 0 };
    const state = new BatchPurchasePageState(pageStack.push("BatchPurchasePage", args), args);
    state.start();
    await vi.waitFor(() => expect(state.entries).toHaveLength(codes.length));
    state.consent.toggle();
    return state;
  }

  function type({ entries }: BatchPurchasePageState, amounts: string[]): void {
    amounts.forEach((text, index) => {
      entries[index]?.amount.edit(text);
    });
  }

  /** Returns the state of the confirmation page that a tap on 买入 has opened. */
  function openConfirmation() {
    const page = pageStack.top as NonNullable<typeof pageStack.top>;
    return new BatchOrderConfirmPageState(
      page,
      page.args as ConstructorParameters<typeof BatchOrderConfirmPageState>[1],
    );
  }

  const questions = async () => (await world.requests("/trade/confirmPayment")).map(({ body }) => body as object);
  const submissions = async () => (await world.requests("/trade/batchPurchase")).map(({ body }) => body as object);

  test("loads the fee of each fund, even if the user goes on to type in another one", async () => {
    const state = await open();
    await vi.waitFor(async () => expect(await questions()).toHaveLength(3));
    type(state, ["12.5", "300", "5"]);
    expect([state.total.toFixed(2), costOf(state.entries.map(({ fee }) => fee))]).toEqual(["317.50", "--"]);
    await vi.waitFor(async () => expect(await questions()).toHaveLength(5));
    const asked = (await questions()).slice(3);
    for (const orderAmount of [12.5, 300]) expect(asked).toContainEqual(expect.objectContaining({ orderAmount }));
  });

  test("shows its funds after a captcha for the terms", async () => {
    await world.reply({ path: "/trade/applyBatchPurchase", body: { code: "A0302", msg: "请先完成智能认证" } });
    const opening = open(["000003"]);
    await passCaptcha();
    expect((await opening).entries[0]?.amount.text).toBe("10000");
  });

  test("is paid by the first method that pays at once, and keeps its amounts when a card is added", async () => {
    const cashAccount = { buyChannel: 1, bankSerial: "JH01", availableBalance: 9 };
    const path = "/trade/applyBatchPurchase";
    const purchaseTradeApplyVOs = [{ code: "000003", minPerBuyAmount: 10 }];
    await world.reply({ path, body: success({ purchaseTradeApplyVOs, userPayments: [{ buyChannel: 2 }] }) });
    const state = await open(["000003"]);
    expect(toastText()).toBe("没有找到支付方式，请先设置支付方式");
    expect([state.entries[0]?.amount.text, await questions()]).toEqual(["", []]);

    await world.reply({ path, times: 2, body: success({ userPayments: [{ buyChannel: 2 }, cashAccount, card] }) });
    eventBus.fire(new BankCardChangedEvent());
    await vi.waitFor(() => expect(state.entries[0]?.amount.text).toBe("10000"));
    state.entries[0]?.toggleOneClick();
    expect(state.entries[0]?.item).toMatchObject({ amount: 10_000, oneClickBuy: false });
    type(state, ["20"]);
    eventBus.fire(new BankCardChangedEvent());
    await vi.waitFor(async () => expect(await world.requests(path)).toHaveLength(3));
    expect([state.payment?.buyChannel, state.entries[0]?.amount.text]).toEqual([1, "20"]);
  });

  test("goes back to the form if an amount has become too small before it is confirmed", async () => {
    const state = await open(["000003"]);
    type(state, ["100"]);
    state.validateAndConfirm();
    const { userPayments } = await TradeApi.applyBatchPurchase([]);
    const purchaseTradeApplyVOs = [{ code: "000003", minPerBuyAmount: 5000 }];
    await world.reply({ path: "/trade/applyBatchPurchase", body: success({ purchaseTradeApplyVOs, userPayments }) });
    await openConfirmation().openTradeVerification();
    expect([openPages().at(-1), await submissions()]).toEqual(["BatchPurchasePage", []]);
    expect(toastText()).toContain("已更新");
  });

  test("warns of a fund that has become riskier since it was chosen", async () => {
    await world.change({ clients: { 600001: { risk: { ability: "04" } } } });
    const state = await open(["000003"]);
    type(state, ["100"]);
    state.validateAndConfirm();
    await world.change({ funds: { "000003": { riskLevel: 4 } } });
    openConfirmation().openTradeVerification();
    await vi.waitFor(() => expect(dialogText()).toContain("风险不匹配警示函"));
  });

  test("doesn't ask for the trade password if the login expires while the fees are loaded", async () => {
    const state = await open(["000003"]);
    state.validateAndConfirm();
    await vi.waitFor(() => expect(state.entries[0]?.fee.estimate).toBeDefined());
    await world.reply({ path: "/trade/confirmPayment", held: true, body: { code: "A0230", msg: "" } });
    const confirmed = openConfirmation().openTradeVerification();
    await vi.waitFor(async () => expect(await world.requests("/market/fund/listNavs")).toHaveLength(1));
    await world.settle();
    await confirmed;
    expect([await submissions(), dialogText()]).toEqual([[], expect.stringContaining("你的登录状态已过期")]);
  });

  test("is repeated under its serial number if it never arrived, even if the user has gone back to the form", async () => {
    const state = await open();
    type(state, ["100", "200", "300"]);
    state.validateAndConfirm();
    await world.reply({ path: "/trade/batchPurchase", drop: true });
    await openConfirmation().openTradeVerification();
    expect(dialogText()).toContain("暂未收到交易结果");
    pageStack.top?.close();
    state.validateAndConfirm();
    const told = vi.fn();
    const endListening = eventBus.on(TradeChangedEvent, told);
    await openConfirmation().openTradeVerification();
    endListening();
    const [first, second] = await submissions();
    expect(second).toEqual(first);
    expect(told).toHaveBeenCalledTimes(3);
    expect(openPages()).toEqual(["HomePage", "BatchPurchasePage", "BatchPayResultPage"]);
  });

  test("shows the transaction records of each fund if its reply was lost", async () => {
    const state = await open(["000003", "000005"]);
    type(state, ["100", "200"]);
    state.validateAndConfirm();
    await world.reply({ path: "/trade/batchPurchase", dropReply: true });
    await openConfirmation().openTradeVerification();
    const { orderList = [] } = await TradeApi.getOrderList({ fundCode: "000005", salerType: "1", pageNum: 1 });
    await TradeApi.cancelOrder(orderList[0]?.orderNo ?? "", "246810");
    openConfirmation().openTradeVerification();
    await vi.waitFor(() =>
      expect(dialogText()).toMatch(
        /等2只基金.*创新成长混合A\n.*\n100\.00元 待确认\n\n.*消费精选混合A\n.*\n200\.00元 已撤单/s,
      ),
    );
  });

  test.each([
    [
      "is done if a fund was bought, even if the reply lacks the order numbers",
      [{ code: "00000" }, { code: "A1" }],
      "BatchPayResultPage",
    ],
    ["has an unknown outcome if the reply lacks the result of a fund", [{ code: "A1" }, {}], "BatchOrderConfirmPage"],
  ])("%s", async (_, purchaseResultList, page) => {
    const state = await open(["000003", "000005"]);
    type(state, ["100", "200"]);
    state.validateAndConfirm();
    await world.reply({ path: "/trade/batchPurchase", body: success({ purchaseResultList }) });
    await openConfirmation().openTradeVerification();
    expect(openPages().at(-1)).toBe(page);
  });

  test("leaves out a fund without an amount, and shows a toast if the user has opened another page", async () => {
    await world.change({ funds: { "000005": { status: "5" } } });
    const codes = ["000003", "000005"];
    const { purchaseTradeApplyVOs: funds = [], userPayments } = await TradeApi.applyBatchPurchase(
      codes.map((code) => ({ code, name: "" })),
    );
    const purchaseTradeApplyVOs = funds.map((fund) => ({ ...fund, minPerBuyAmount: 0 }));
    const body = success({ purchaseTradeApplyVOs, userPayments });
    await world.reply({ path: "/trade/applyBatchPurchase", times: 2, body });
    const state = await open(codes);
    type(state, ["", "100"]);
    state.validateAndConfirm();
    const confirmation = openConfirmation();
    pageStack.push("FundDetailPage", { code: "000003", name: "" });
    await confirmation.openTradeVerification();
    expect(await submissions()).toMatchObject([{ purchaseRequestList: [{ code: "000005", amount: 100 }] }]);
    expect(toastText()).toBe("支付失败");
    expect(openPages()).toEqual(["HomePage", "BatchPurchasePage", "FundDetailPage"]);
  });
});
