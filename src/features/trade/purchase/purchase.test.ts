/*
 * Tests the checks of an amount with tables of plain values, and the purchase page against a
 * simulated back-end, `world`. Most page tests open the page with `open`, type an amount, call
 * `confirm`, and then look at the recorded requests, the dialogs and the open pages. `world.reply`
 * sets the answer to a coming request for a path, so it has to be called before the step that
 * sends the request. Where a dialog or captcha must be answered first, `confirm` is called without
 * `await`, because its promise can't resolve until then.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import type { PurchaseApplyVO, UserPaymentVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { memberApi } from "@/api/user/member";
import { Big } from "@/core/decimal";
import { eventBus } from "@/core/EventBus";
import { BankCardChangedEvent, TradeChangedEvent } from "@/core/events";
import * as captcha from "@/core/net/captcha";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { setClocks } from "../../../../tests/clock";
import { investorAtHome } from "../../../../tests/investor";
import { captchaShown, passCaptcha } from "../../../../tests/phone";
import { dialogText, openPages, pressInDialog, toastText } from "../../../../tests/screen";
import { confirmed, loadSheets } from "../../../../tests/typedPassword";
import { success, worldAt } from "../../../../tests/world";
import { PurchasePageState } from "./PurchasePageState";
import { takesPoints } from "./pointsDiscount";
import { type Obstacle, obstacleToAmount } from "./purchaseChecks";
import { entryFundPurchaseSubscribePage } from "./purchaseEntries";
import { paymentFor } from "./purchasePayments";

// Vitest moves this call above the imports, so the page code gets the replacement for the password
// sheet too. The tests read what the user was asked to confirm from its `confirmed.summary`.
vi.mock("@/features/verification/sheets/passwordSheet", () => import("../../../../tests/typedPassword"));
beforeAll(loadSheets);

const card = { buyChannel: 0, bankCardNo: "1", perTrade: 50_000, recentUsed: false };
/**
 * The limit of 80 is below the balance of 100, so that both can be tested: 90 is covered by the
 * balance but breaks the limit, and 150 is above the balance.
 */
const cash = { ...card, buyChannel: 1, availableBalance: 100, minPerBuyAmount: 1, perTrade: 80 };
const remittance = { ...card, buyChannel: 2 };
const terms = { minPerBuyAmount: 10, maxPerBuyAmount: 500_000 } as PurchaseApplyVO;

// The rows also fix the order of the checks. 150 from the cash account is above its limit of 80 as
// well, but the balance is checked first, so the result is "topUp". A `perTrade` of 0 means no
// limit for a bank card, whereas for the cash account it means that nothing can be paid. The
// fund's minimum of 10 doesn't apply to the cash account, so 5 is accepted there.
test.each<[number, UserPaymentVO, Obstacle | undefined]>([
  [5, card, { message: "最低买入10.0元" }],
  [10, card, undefined],
  [50_000, card, undefined],
  [60_000, card, "remittance"],
  [60_000, { ...card, perTrade: 0 }, undefined],
  [500_001, { ...card, perTrade: 0 }, { message: "买入金额超出单笔最高申购限额50.00万元" }],
  [20_000, remittance, { message: "当前金额在银行卡单笔限额内，请选择非汇款支付方式" }],
  [150, cash, "topUp"],
  [0.5, cash, { message: "使用泉钱袋,最少买入1.0元" }],
  [5, cash, undefined],
  [90, cash, { message: "使用泉钱袋,最大可买入80.0元" }],
  [90, { ...cash, perTrade: undefined }, undefined],
  [50, { ...cash, perTrade: 0 }, { message: "单张银行卡关联的泉钱袋金额不足，请选择其他支付方式!" }],
])("the message for an amount of %d yuan, paid by %j", (amount, payment, obstacle) => {
  expect(obstacleToAmount(Big(amount), terms, payment)).toEqual(obstacle);
});

test("above the card's limit, a remittance from the same card pays", () => {
  // The remittance from card "2" comes first in the list, so the test would fail if `paymentFor`
  // took the first remittance instead of the one with the same card number. The limit itself still
  // belongs to the card: 50,000 is paid by card, 50,001 by remittance.
  const payments = [card, { ...remittance, bankCardNo: "2" }, remittance];
  const chosenFor = (amount: number) => paymentFor(amount, card, payments);
  expect([50_000, 50_001].map(chosenFor)).toEqual([card, remittance]);
});

// The first row meets every condition. Each of the others breaks just one: no points, a one-click
// purchase, or a payment that isn't a bank card.
test.each([
  [12, false, card, true],
  [0, false, card, false],
  [12, true, card, false],
  [12, false, remittance, false],
])(
  "whether %d points can pay a part of the fee; 一键购: %s, paid by %j",
  (wuzoAvailableBalance, oneClickBuy, payment, isTaken) => {
    const offer = { ...terms, useWuzoDiscount: true, oneClickBuy, wuzoPayment: { wuzoAvailableBalance } };
    expect(takesPoints(offer as PurchaseApplyVO, payment)).toBe(isTaken);
  },
);

test("a user who buys a fund for pension accounts is offered such an account", async () => {
  await investorAtHome(worldAt(location.origin));
  await memberApi.getMemberInfo();
  entryFundPurchaseSubscribePage("TVSG01", 0);
  await vi.waitFor(() => expect(dialogText()).toContain("立即绑定"));
});

describe("the purchase page", () => {
  const world = worldAt(location.origin);

  beforeEach(async () => {
    await investorAtHome(world);
    await memberApi.getMemberInfo();
  });

  // Returns a page that is ready for an amount: the terms are loaded and the consent is given,
  // without which `canConfirm` stays false. This already uses up one request for the terms, which
  // tests that count or replace replies must allow for.
  async function open(): Promise<PurchasePageState> {
    const state = new PurchasePageState(pageStack.push("PurchasePage", { code: "000003" }), { code: "000003" });
    state.start();
    await vi.waitFor(() => expect(state.form.terms).toBeDefined());
    state.form.consent.give();
    return state;
  }

  const type = (state: PurchasePageState, text: string) => state.form.amount.edit(text);
  // Covers only `/trade/purchase`. Orders paid from the cash account go to
  // `/trade/mergePayPurchase` and don't show up here.
  const purchases = async () => (await world.requests("/trade/purchase")).map(({ body }) => body);

  test("buys the amount that was typed when the button was pressed, and opens the result", async () => {
    const state = await open();
    type(state, "100");
    // The held reply keeps the order under way while the amount changes to 1000. The request must
    // still say 100, and the result page must take the place of the form.
    await world.reply({ path: "/trade/purchase", held: true });
    state.confirm();
    await vi.waitFor(async () => expect(await purchases()).toHaveLength(1));
    type(state, "1000");
    await world.settle();
    await vi.waitFor(() => expect(openPages()).toEqual(["HomePage", "TradeResultPage"]));
    expect(await purchases()).toMatchObject([{ amount: 100, useWuzoDiscount: false, oneClickBuy: true }]);
  });

  test("buys a fund that is too risky for the user only after they have accepted the risk", async () => {
    await world.change({ clients: { 600001: { risk: { ability: "02" } } } });
    // `beforeEach` has loaded the member info with the former risk ability, so it's loaded again
    // after the change.
    await memberApi.getMemberInfo();
    const state = await open();
    type(state, "100");
    const refused = state.confirm();
    await vi.waitFor(() => expect(dialogText()).toContain("风险不匹配警示函"));
    dialogLayer.takesBack();
    await refused;
    expect(await purchases()).toEqual([]);
    state.confirm();
    await vi.waitFor(() => pressInDialog("确认继续购买"));
    await vi.waitFor(async () => expect(await purchases()).toHaveLength(1));
  });

  // 0 fails the test for an amount above 0 in `canConfirm`, while 5 passes it, so the test doesn't
  // rest on that condition alone.
  test.each(["", "0", "5"])("doesn't buy for %j yuan", async (amount) => {
    const state = await open();
    type(state, amount);
    await state.confirm();
    expect(await purchases()).toEqual([]);
  });

  test.each([
    ["never arrived", { drop: true }],
    ["got an empty reply", { body: success({}) }],
  ])("repeats an order under its serial number if the first request %s", async (_, answer) => {
    const state = await open();
    type(state, "100");
    await world.reply({ path: "/trade/purchase", ...answer });
    await state.confirm();
    expect(dialogText()).toContain("暂未收到交易结果");
    await state.confirm();
    const [first, second] = await purchases();
    // Compares the whole bodies, so a new serial number or any other difference in the repeated
    // order would fail the test.
    expect(second).toEqual(first);
    expect(openPages()).toEqual(["HomePage", "TradeResultPage"]);
  });

  test.each<[string, (state: PurchasePageState) => void]>([
    ["repeats it", () => {}],
    ["buys another amount", (state) => type(state, "200")],
    ["pays by card", ({ form }) => form.pick(form.payments[0] as UserPaymentVO)],
  ])("shows an order whose reply was lost when the user %s, and makes another one if they agree", async (_, change) => {
    const state = await open();
    const cashAccount = state.form.payments.find(({ buyChannel }) => buyChannel === 1);
    if (cashAccount) state.form.pick(cashAccount);
    type(state, "100");
    // Unlike `drop` in the test above, the order reaches the back-end here and only its reply is
    // lost. A repeated order would therefore be a second purchase, which is why the user has to
    // agree to it.
    await world.reply({ path: "/trade/mergePayPurchase", dropReply: true });
    await state.confirm();
    pressInDialog("我知道了");
    change(state);
    // Two calls at once stand for a double tap. Together they may add only one order, so the list
    // below holds two in process: the one whose reply was lost and the new one.
    const submitted = Promise.all([state.confirm(), state.confirm()]);
    // The dialog describes the earlier order, so it says 100 even in the case where the user has
    // typed 200 since.
    await vi.waitFor(() => expect(dialogText()).toContain("买入\n100.00元 待确认"));
    pressInDialog("再交易一笔");
    await submitted;
    const { orderList = [] } = await TradeApi.getOrderList({ fundCode: "000003", salerType: "1", pageNum: 1 });
    expect(orderList.filter(({ inProcess }) => inProcess)).toHaveLength(2);
    expect(pageStack.top?.name).toBe("TradeResultPage");
  });

  test("asks a user who has left the page open past 15:00 about the new day, and goes on", async () => {
    setClocks("2026-03-18T14:59:00+08:00");
    const state = await open();
    type(state, "100");
    setClocks("2026-03-18T15:00:30+08:00");
    const submitted = state.confirm();
    await vi.waitFor(() => expect(dialogText()).toContain("已过15:00，预计03-20以03-19净值确认份额"));
    pressInDialog("继续");
    await submitted;
    expect(await purchases()).toMatchObject([{ amount: 100 }]);
  });

  test.each([
    ["soon", "0.0元，省了2.96元"],
    ["late", "计算中..."],
  ])("shows the fee of the amount that is being confirmed, which comes %s: %s", async (time, fee) => {
    const state = await open();
    type(state, "100");
    // Waits for the fee of 100, so that an outdated estimate exists when the amount becomes 200.
    // If that estimate were kept, the late case would show it instead of the text for a running
    // calculation.
    await vi.waitFor(() => expect(state.form.fee.estimate).toBeDefined());
    type(state, "200");
    // Holds two replies, for the request after typing and for the one during `confirm`. The order
    // still goes on without the fee.
    if (time === "late") await world.reply({ path: "/trade/confirmPayment", times: 2, held: true });
    await state.confirm();
    expect(confirmed.summary).toMatchObject({ 交易金额: "200.0元", 预计买入费用: fee });
  });

  test("shows only once that the fee can't be loaded, and loads it again for the order", async () => {
    const state = await open();
    const fail = () => world.reply({ path: "/trade/confirmPayment", status: 500 });
    await fail();
    type(state, "200");
    // The fee isn't among the conditions of `canConfirm`, so a failure to load it doesn't block
    // the purchase.
    expect(state.canConfirm).toBe(true);
    await vi.waitFor(() => expect(dialogText()).toContain("我知道了"));
    pressInDialog("我知道了");
    await fail();
    await state.form.load();
    await world.settle();
    expect(dialogText()).toBe("");
    // The third failure meets the request for 300 after typing. `confirm` then asks again and gets
    // a real answer, so the summary has a fee although the last attempt before it failed.
    await fail();
    type(state, "300");
    await state.confirm();
    expect([dialogText(), confirmed.summary]).toMatchObject(["", { 预计买入费用: "0.0元，省了4.43元" }]);
  });

  test("after a captcha still focuses the amount, and shows that the fee can't be loaded", async () => {
    const refused = { code: "A0302", msg: "请完成人机验证" };
    await world.reply({ path: "/trade/applyPurchase", body: refused });
    const focus = vi.fn();
    // Built by hand instead of with `open`, because the input has to be connected before `start`
    // for the test to see the focus.
    const state = new PurchasePageState(pageStack.push("PurchasePage", { code: "000003" }), { code: "000003" });
    state.form.amount.connect({ focus, blur: () => {} });
    state.start();
    await passCaptcha();
    await vi.waitFor(() => expect(focus).toHaveBeenCalledOnce());
    // The replies are used in this order: the first request for the fee asks for a captcha, and
    // its repetition after the captcha fails with 500.
    await world.reply({ path: "/trade/confirmPayment", body: refused });
    await world.reply({ path: "/trade/confirmPayment", status: 500 });
    type(state, "200");
    await passCaptcha();
    await vi.waitFor(() => expect(dialogText()).toContain("网络异常"));
  });

  test("offers a new login only once if the login expires between the requests for the terms and the fee", async () => {
    const state = await open();
    type(state, "100");
    await vi.waitFor(() => expect(state.form.fee.estimate).toBeDefined());
    await world.reply({ path: "/trade/confirmPayment", body: { code: "A0230", msg: "" } });
    await state.confirm();
    // A dialog that is closing still counts as visible, so those are filtered out before counting.
    expect([dialogLayer.visible.filter(({ isClosing }) => !isClosing).length, dialogText()]).toEqual([
      1,
      expect.stringContaining("你的登录状态已过期"),
    ]);
  });

  // Here the amount stays at 100, so the estimate still fits and is shown. When the amount has
  // changed, as in the test with the late fee above, the old estimate must not be used.
  test.each([{ status: 500 }, { held: true }])(
    "keeps the known fee if the next request for it gets %j",
    async (answer) => {
      const state = await open();
      type(state, "100");
      await vi.waitFor(() => expect(state.form.fee.estimate).toBeDefined());
      await world.reply({ path: "/trade/confirmPayment", ...answer });
      await state.confirm();
      expect([await purchases(), dialogText()]).toMatchObject([[{ amount: 100 }], ""]);
      expect(confirmed.summary).toMatchObject({ 预计买入费用: "0.0元，省了1.48元" });
    },
  );

  test("ignores a late fee for an earlier amount", async () => {
    const state = await open();
    await world.reply({ path: "/trade/confirmPayment", held: true, body: success({ fare: 1 }) });
    await world.reply({ path: "/trade/confirmPayment", body: success({ fare: 2 }) });
    type(state, "100");
    // The first request must have gone out before the amount changes. Otherwise the request for
    // 200 would get the held reply with the fare 1.
    await vi.waitFor(async () => expect(await world.requests("/trade/confirmPayment")).toHaveLength(1));
    type(state, "200");
    await vi.waitFor(() => expect(state.form.fee.estimate?.fare).toBe(2));
    await world.settle();
    expect(state.form.fee.estimate?.fare).toBe(2);
  });

  test("reloads its terms when they may have changed, once for several events, and without a message", async () => {
    const { form } = await open();
    const readings = async () => (await world.requests("/trade/applyPurchase")).length;
    const chosen = form.payments.at(-1) as UserPaymentVO;
    form.pick(chosen);
    for (const event of [new BankCardChangedEvent(), new TradeChangedEvent(1), new TradeChangedEvent(1)]) {
      eventBus.fire(event);
    }
    await world.settle();
    // One reading comes from `open` and one from the three events together.
    expect(await readings()).toBe(2);
    const rules = pageStack.push("TradingRulesPage", undefined);
    eventBus.fire(new TradeChangedEvent(1));
    await world.settle();
    // With another page on top, the event causes no reading yet. It follows when that page closes,
    // as the count of 3 shows. That reading fails, and yet there's no message, and the payment
    // picked by the user is kept.
    expect(await readings()).toBe(2);
    await world.reply({ path: "/trade/applyPurchase", status: 500 });
    rules.close();
    await world.settle();
    expect(await readings()).toBe(3);
    expect([dialogText(), toastText(), form.tradeTerms.hasFailed, form.payment]).toEqual(["", "", false, chosen]);
  });

  const file = { textNo: "1", version: "2", userPrompt: true };

  test.each<[string, (terms: PurchaseApplyVO) => object]>([
    ["a limit", () => ({ minPerBuyAmount: 5000 })],
    ["a document", () => ({ unreadFileResult: { unreadFileList: [file] } })],
    ["the card", ({ userPayments }) => ({ userPayments: userPayments.slice(1) })],
  ])("submits nothing before the user has seen that %s has changed", async (_, changed) => {
    const state = await open();
    type(state, "100");
    // Reads the terms past the form, which therefore doesn't know them. Only one part is then
    // replaced, so nothing else can be the reason for the refusal.
    const terms = await TradeApi.applyPurchase("000003");
    await world.reply({ path: "/trade/applyPurchase", body: success({ ...terms, ...changed(terms) }) });
    await state.confirm();
    expect([toastText(), await purchases()]).toEqual([expect.stringContaining("已更新"), []]);
  });

  test("reloads the terms after a second captcha, because it may be past 15:00 by then", async () => {
    setClocks("2026-03-18T14:59:00+08:00");
    const state = await open();
    type(state, "100");
    await vi.waitFor(() => expect(state.form.fee.estimate).toBeDefined());
    for (const path of ["/trade/applyPurchase", "/trade/confirmPayment"])
      await world.reply({ path, body: { code: "A0302", msg: "请完成人机验证" } });
    state.confirm();
    await passCaptcha();
    // The clock may move only once the second captcha is shown. By then the terms have been read
    // before 15:00, so the warning proves that they are read again after the captcha for the fee.
    await captchaShown();
    setClocks("2026-03-18T15:00:30+08:00");
    captcha.passCaptcha("t|r");
    await vi.waitFor(() => expect(dialogText()).toContain("已过15:00"));
  });

  test.each(["/trade/applyPurchase", "/trade/confirmPayment"])(
    "goes on after the user has passed a captcha for %s",
    async (path) => {
      const state = await open();
      type(state, "100");
      // Without this wait, the request sent after typing could use up the captcha reply that is
      // meant for `confirm`.
      await vi.waitFor(() => expect(state.form.fee.estimate).toBeDefined());
      await world.reply({ path, body: { code: "A0302", msg: "请完成人机验证" } });
      state.confirm();
      await passCaptcha();
      await vi.waitFor(async () => expect(await purchases()).toHaveLength(1));
    },
  );

  test("submits an order whose fee stays the same although the user has other reward points now", async () => {
    const state = await open();
    type(state, "100");
    await vi.waitFor(() => expect(state.form.fee.estimate).toBeDefined());
    // An estimate also carries the user's balance of points, so comparing whole estimates would
    // stop this order although its fee is the same.
    await world.change({ users: { 13800000001: { membership: { points: 999 } } } });
    await state.confirm();
    expect(await purchases()).toHaveLength(1);
  });

  test("submits an order only with the fee that the user has seen", async () => {
    const state = await open();
    const fees = (fare: number, times: number) =>
      world.reply({ path: "/trade/confirmPayment", times, body: success({ fare, discountedFare: 0 }) });
    // The three replies go to three requests: 0 after typing, 29.96 during the first `confirm`,
    // which stops because the user has seen 0, and 29.96 during the second, which matches what is
    // shown by now and submits.
    await fees(0, 1);
    await fees(29.96, 2);
    type(state, "2000");
    await vi.waitFor(() => expect(state.form.fee.estimate?.fare).toBe(0));
    await state.confirm();
    expect([state.form.fee.estimate?.fare, await purchases()]).toEqual([29.96, []]);
    await state.confirm();
    expect(confirmed.summary).toMatchObject({ 预计买入费用: "29.96元，省了0.0元" });
    expect(await purchases()).toHaveLength(1);
  });

  test("warns of a fund that has become riskier while the form was open", async () => {
    await world.change({ clients: { 600001: { risk: { ability: "04" } } } });
    const state = await open();
    type(state, "100");
    // Changed after `open` has loaded the terms, so the warning can come only from what is read
    // during `confirm`.
    await world.change({ funds: { "000003": { riskLevel: 4 } } });
    state.confirm();
    await vi.waitFor(() => expect(dialogText()).toContain("风险不匹配警示函"));
    expect(await purchases()).toEqual([]);
  });

  test("stays open if the back-end is busy, and can be reloaded", async () => {
    await world.reply({ path: "/trade/applyPurchase", body: { code: "B0001", msg: "系统繁忙，请稍后重试" } });
    const { form } = new PurchasePageState(pageStack.push("PurchasePage", { code: "000003" }), { code: "000003" });
    await form.load();
    expect([dialogText(), openPages().at(-1)]).toEqual([expect.stringContaining("系统繁忙"), "PurchasePage"]);
    await form.load();
    expect(form.terms).toBeDefined();
  });

  describe("a fund that isn't sold any more", () => {
    const told = vi.fn();
    const stopSelling = () => world.change({ funds: { "000003": { status: "5" } } });

    beforeEach(() => {
      told.mockClear();
      // Vitest calls a function returned from `beforeEach` after the test, so the return value of
      // `on` matters here. `told` is shared by both tests and has to be cleared for the counts of
      // 1.
      return eventBus.on(TradeChangedEvent, told);
    });

    test("closes its form and tells the user why", async () => {
      await stopSelling();
      new PurchasePageState(pageStack.push("PurchasePage", { code: "000003" }), { code: "000003" }).start();
      await vi.waitFor(() => expect(dialogText()).toContain("暂停申购"));
      expect([openPages(), told.mock.calls.length]).toEqual([["HomePage"], 1]);
    });

    test("makes the pages below reload, if its sale has ended while the form was open", async () => {
      const state = await open();
      type(state, "100");
      await stopSelling();
      await state.confirm();
      expect(dialogText()).toContain("暂停申购");
      expect([await purchases(), told.mock.calls.length]).toEqual([[], 1]);
    });
  });

  // In the first row both parts have an error code, so the payment has surely failed and the
  // reason can be shown. In the second row one part has no code at all, so the whole outcome
  // counts as unknown. In both cases the form stays open.
  test.each([
    ["shows why no part of a split payment was paid", [{ code: "A1", msg: "余额不足" }, { code: "A1" }], "余额不足"],
    ["shows that the outcome of a split payment is unknown", [{ code: "A1", msg: "余额不足" }, {}], "暂未收到交易结果"],
  ])("%s", async (_, purchaseResultList, told) => {
    const state = await open();
    type(state, "100");
    const cashAccount = state.form.payments.find(({ buyChannel }) => buyChannel === 1);
    state.form.pick(cashAccount as UserPaymentVO);
    await world.reply({ path: "/trade/mergePayPurchase", body: success({ purchaseResultList }) });
    await state.confirm();
    // Joins the toast and the dialog, so the test accepts the message in either place.
    expect(toastText() + dialogText()).toContain(told);
    expect(openPages()).toEqual(["HomePage", "PurchasePage"]);
  });
});
