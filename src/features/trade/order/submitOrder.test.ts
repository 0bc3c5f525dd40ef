/*
 * Runs `submitOrder` against a simulated back-end and the app's dialogs. A test starts a purchase
 * without waiting for it, types digits or presses buttons as the user would, and compares the
 * outcome with the requests that the back-end received. A reply is planned with `world.reply`
 * before the request that is to get it, so the order of these steps decides which request is lost
 * or refused. Login and purchase terms are renewed before each test.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import type { PurchaseApplyVO } from "@/api/trade/purchase";
import { TradeApi } from "@/api/trade/TradeApi";
import { Big } from "@/core/decimal";
import { eventBus } from "@/core/EventBus";
import { TradeChangedEvent } from "@/core/events";
import { Lifetime } from "@/core/Lifetime";
import { sessionStore } from "@/core/store/SessionStore";
import { pause } from "@/core/time";
import { FormGate } from "@/features/verification";
import { dialogLayer } from "@/ui_kit/dialog/DialogLayer";
import { pageStack } from "@/ui_kit/navigation/PageStack";
import { setClocks, tradingMorning } from "../../../../tests/clock";
import { investorAtHome, logInAs } from "../../../../tests/investor";
import { closeCaptcha, passCaptcha } from "../../../../tests/phone";
import { dialogText, pressInDialog, toastText, typeCode } from "../../../../tests/screen";
import { loadSheets } from "../../../../tests/typedPassword";
import { success, worldAt } from "../../../../tests/world";
import { orderOf } from "../purchase/purchaseOrder";
import { TradeTerms } from "../terms/TradeTerms";
import { submitOrder } from "./submitOrder";

vi.mock("@/features/verification/sheets/successShown", () => ({ successShown: async () => {} }));

const world = worldAt(location.origin);
const PATH = "/trade/purchase";
const PASSWORD = "246810";
let purchaseTerms: PurchaseApplyVO;

beforeAll(loadSheets);

beforeEach(async () => {
  await investorAtHome(world);
  await logInAs("13800000001");
  purchaseTerms = await TradeApi.applyPurchase("000003");
});

/**
 * Two calls with the same `yuan` count as the same order for `unansweredOrders`; with another
 * amount they share only the fund.
 */
function buy(yuan: number, checkAgain?: () => Promise<boolean>) {
  const payment = purchaseTerms.userPayments.find(({ buyChannel }) => buyChannel === 0);
  if (!payment) throw new Error("There is no card");
  const fund = { code: "000003", name: "创新成长" };
  const purchase = { fund, amount: Big(yuan), payment, estimate: undefined, oneClickBuy: false, usesPoints: false };
  return submitOrder(orderOf(purchase), checkAgain);
}

/** Sends an order that never arrives, or whose reply is lost. Then closes the dialog that says so. */
async function lose(yuan: number, how: { drop: true } | { dropReply: true }): Promise<void> {
  // Planned first, because the last digit of the password sends the request. The dialog from
  // `tellNoAnswer` is closed at the end, so that later checks of `dialogText` don't read it.
  await world.reply({ path: PATH, ...how });
  const lost = buy(yuan);
  await typeCode(PASSWORD);
  await lost;
  pressInDialog("我知道了");
}

const requests = async () => (await world.requests(PATH)).map(({ body }) => body as { serialNumber: string });
/**
 * Counts from the start of the test, dropped requests included: after `lose`, the next request is
 * number 2.
 */
const sent = (count: number) => vi.waitFor(async () => expect(await requests()).toHaveLength(count));

test("every request has a new serial number, also after a mistyped password and with an SMS code", async () => {
  const order = buy(50_000);
  // An order of 50,000 needs an SMS code, so these are a wrong password, the right one, a wrong
  // code and the right one. None of the refused requests repeats a lost order, so `submit` forgets
  // each and no number is reused.
  for (const [index, digits] of ["111111", PASSWORD, "111111", "123456"].entries()) {
    await typeCode(digits);
    await sent(index + 1);
  }
  expect((await order)?.orderNo).toMatch(/^\d+$/);
  expect(new Set((await requests()).map(({ serialNumber }) => serialNumber)).size).toBe(4);
});

// `answerTo` rejects such a reply, so the order stays remembered. The made-up reply left no order
// in the transaction records, so `permitToSend` hands out the first number again without a
// question.
test.each([null, {}])(
  "after a success without an order number (data: %j), the same order is repeated under its serial number",
  async (data) => {
    const heard = vi.fn();
    const endListening = eventBus.on(TradeChangedEvent, heard);
    await world.reply({ path: PATH, body: success(data) });
    const first = buy(100);
    await typeCode(PASSWORD);
    expect(await first).toBeUndefined();
    endListening();
    expect(heard).toHaveBeenCalledOnce();
    pressInDialog("我知道了");
    const second = buy(100);
    await typeCode(PASSWORD);
    expect((await second)?.orderNo).toMatch(/^\d+$/);
    const [{ serialNumber } = {}, again] = await requests();
    expect(again?.serialNumber).toBe(serialNumber);
  },
);

// The three requests carry the numbers S, S and a new one. A wrong password refuses the
// repetition, so `submit` keeps the order with a blank `request`, `find` no longer offers S, and
// even empty records lead to the question.
test("if a mistyped password has used up the serial number of a lost order, the user is asked before it is repeated", async () => {
  await lose(100, { drop: true });
  const again = buy(100);
  await typeCode("111111");
  await sent(2);
  await typeCode(PASSWORD);
  await vi.waitFor(() => expect(dialogText()).toContain("目前尚未查到该笔交易"));
  pressInDialog("再交易一笔");
  expect((await again)?.orderNo).toMatch(/^\d+$/);
  const [first, ...others] = (await requests()).map(({ serialNumber }) => serialNumber);
  expect(others).toEqual([first, expect.not.stringMatching(first ?? "")]);
});

// The repetition starts under the lost number. A demand for an SMS code proves that neither try
// has worked, so the order is forgotten and the request with the code gets a new number.
test("if an order is lost before the back-end has asked for an SMS code, the repeated order still works with a code", async () => {
  await lose(50_000, { drop: true });
  const again = buy(50_000);
  await typeCode(PASSWORD);
  await sent(2);
  await typeCode("123456");
  expect((await again)?.amount).toBe(50_000);
});

// `dropReply` loses only the reply, so the back-end has made the order and the records aren't
// empty. That rules out reusing the number, whatever the order's state.
test("an order whose reply was lost is shown before it is repeated, even if it has been cancelled since", async () => {
  await lose(100, { dropReply: true });
  const { orderList } = await TradeApi.getOrderList({ fundCode: "000003", salerType: "1", pageNum: 1 });
  const orderNo = orderList?.[0]?.orderNo ?? "";
  await TradeApi.cancelOrder(orderNo, PASSWORD);
  const anew = buy(100);
  await vi.waitFor(() => expect(dialogText()).toContain("已撤单"));
  pressInDialog("再交易一笔");
  await typeCode(PASSWORD);
  expect((await anew)?.orderNo).not.toBe(orderNo);
});

// The records are searched from 10 seconds before the lost order, so from about 10:29:50. The
// order of 10:29:30 is left out, nothing is found, and the lost order is repeated without a
// question. A tolerance of a minute would break this.
test("an order made half a minute earlier isn't taken for the lost one", async () => {
  setClocks("2026-03-18T10:29:30+08:00");
  const first = buy(100);
  await typeCode(PASSWORD);
  await first;
  setClocks(tradingMorning);
  await lose(100, { drop: true });
  const again = buy(100);
  await typeCode(PASSWORD);
  expect((await again)?.orderNo).not.toBe((await first)?.orderNo);
});

test("after a lost reply, a user who buys more of the fund sees its transaction records first", async () => {
  await lose(100, { dropReply: true });
  const more = buy(200);
  // The flag `s` lets `.*` cross line breaks. The last character begins the text of the button, so
  // no second record can follow the first.
  await vi.waitFor(() => expect(dialogText()).toMatch(/10:30买入过创新成长.*：\n03-18 10:30 买入\n100.00元 待确认再/s));
  pressInDialog("再交易一笔");
  await typeCode(PASSWORD);
  expect((await more)?.amount).toBe(200);
});

test("a lost order isn't repeated if the transaction records can't be loaded", async () => {
  await lose(100, { drop: true });
  await world.reply({ path: "/trade/orderList", drop: true });
  expect(await buy(100)).toBeUndefined();
  expect(dialogText()).toContain("网络异常");
  await sent(1);
});

// The captcha comes up before the password and again after the wrong one, because each further
// request needs its own permit and reads the records anew. By then the lost number is used up, so
// the question follows.
test("if the transaction records need a captcha, a lost order isn't repeated until the user has passed it", async () => {
  await lose(100, { drop: true });
  const captcha = { path: "/trade/orderList", body: { code: "A0302", msg: "请完成人机验证" } };
  await world.reply(captcha);
  const givenUp = buy(100);
  await closeCaptcha();
  expect([await givenUp, dialogText()]).toEqual([undefined, ""]);
  await world.reply(captcha);
  const again = buy(100);
  await passCaptcha();
  await typeCode("111111");
  await sent(2);
  await world.reply(captcha);
  await typeCode(PASSWORD);
  await passCaptcha();
  await vi.waitFor(() => pressInDialog("再交易一笔"));
  expect((await again)?.orderNo).toMatch(/^\d+$/);
});

test("after an order with an SMS code was lost, the user is asked about it before typing the password again", async () => {
  const lost = buy(50_000);
  await typeCode(PASSWORD);
  await sent(1);
  // Planned after the first request has arrived, so that the one with the SMS code is lost. Such
  // an order is stored with a blank `request`, so it can't be repeated under its number.
  await world.reply({ path: PATH, drop: true });
  await typeCode("123456");
  await lost;
  expect(dialogText()).toContain("请先查看交易记录");
  const again = buy(50_000);
  await vi.waitFor(() => pressInDialog("再交易一笔"));
  await typeCode(PASSWORD);
  await sent(3);
  await typeCode("123456");
  expect((await again)?.amount).toBe(50_000);
});

test("a repeated order that finds the login expired only offers a new login", async () => {
  await lose(100, { drop: true });
  await world.reply({ path: PATH, body: { code: "A0230", msg: "请您重新登录" } });
  const again = buy(100);
  await typeCode(PASSWORD);
  expect(await again).toBeUndefined();
  expect([sessionStore.isLoggedIn, dialogText()]).toEqual([false, expect.stringContaining("请您重新登录")]);
});

test("while an order is being sent, a second one is refused without a question", async () => {
  // `held` keeps the reply back until `world.settle()`. Meanwhile `find` recognises the number in
  // `sending` and returns nothing, so no records are read for the second order.
  await world.reply({ path: PATH, held: true, body: success({ orderNo: "7" }) });
  const first = buy(100);
  await typeCode(PASSWORD);
  await sent(1);
  dialogLayer.takesBack();
  // Without this pause, the next order would count as the second tap of a double tap.
  await pause(500);
  expect(await buy(200)).toBeUndefined();
  expect(toastText()).toBe("正在处理，请稍候");
  await world.settle();
  expect((await first)?.orderNo).toBe("7");
});

test("after a captcha the user confirms the order again, unless they have begun another one", async () => {
  const captcha = { path: PATH, body: { code: "A0302", msg: "请完成人机验证" } };
  // One captcha for each order. The first order is forgotten after this refusal, so `buy(200)`
  // raises no question about it.
  await world.reply({ ...captcha, times: 2 });
  const givenUp = buy(100);
  await typeCode(PASSWORD);
  await closeCaptcha();
  await pause(500);
  const order = buy(200);
  expect(await givenUp).toBeUndefined();
  await typeCode(PASSWORD);
  await passCaptcha();
  await typeCode(PASSWORD);
  expect((await order)?.amount).toBe(200);
});

describe("an order whose keypad was left open past 15:00", () => {
  /** `fare` is the fee that the form shows when the user types the last digit of the trade password. */
  async function leaveOpen({ isRenewed = false, fare = 1 }) {
    // The terms are checked at 14:59:30 and the last digit is typed at 15:00:30. `checkAgain` runs
    // between that digit and the request, so it meets the new time.
    setClocks("2026-03-18T14:59:30+08:00");
    const terms: TradeTerms<PurchaseApplyVO> = new TradeTerms({
      life: new Lifetime(),
      page: pageStack.push("PurchasePage", { code: "000003" }),
      load: () => TradeApi.applyPurchase("000003"),
      rule: () => terms.value?.tradeConfirmRule,
    });
    await terms.load();
    const page = { seen: { fare: 1 }, confirm: async () => {} };
    await terms.checkOrder(page);
    const order = buy(100, () => terms.checkAgain());
    await typeCode("24681");
    setClocks("2026-03-18T15:00:30+08:00");
    if (isRenewed) await terms.load();
    // A new object even if the fee is still 1, so the values have to be compared, not the
    // references.
    page.seen = { fare };
    await typeCode("0");
    return order;
  }

  test.each([false, true])(
    "is only sent for the next day's price if the user agrees; terms reloaded meanwhile: %s",
    async (isRenewed) => {
      const order = leaveOpen({ isRenewed });
      await vi.waitFor(() => expect(dialogText()).toContain("已过15:00，预计03-20以03-19净值确认份额"));
      pressInDialog("取消");
      expect([await order, await requests()]).toEqual([undefined, []]);
    },
  );

  test("has to be confirmed again, without a question about the new day, if the fee has changed too", async () => {
    expect([await leaveOpen({ fare: 2 }), await requests()]).toEqual([undefined, []]);
    expect([dialogText(), toastText()]).toEqual(["", expect.stringContaining("已更新")]);
  });
});

test("an order isn't sent if the user's risk type has become too low before they typed the SMS code", async () => {
  const gate = new FormGate(new Lifetime());
  await gate.check(2);
  // The gate passes before the request with the password and stops the one with the SMS code, so
  // the back-end receives one request.
  const order = buy(50_000, () => gate.checkAgain());
  await typeCode(PASSWORD);
  await sent(1);
  await world.change({ clients: { 600001: { risk: { ability: "01" } } } });
  vi.useFakeTimers({ toFake: ["Date"], now: Date.now() + 120_000 });
  await typeCode("123456");
  await vi.waitFor(() => expect(dialogText()).toContain("您将无法购买"));
  pressInDialog("放弃交易");
  expect(await order).toBeUndefined();
  expect(await requests()).toHaveLength(1);
});

test("a reply that comes after another user has logged in isn't shown", async () => {
  await world.reply({ path: PATH, held: true, body: success({ orderNo: "7" }) });
  const told = vi.fn();
  // Not awaited, because this promise must not complete.
  buy(100).then(told);
  await typeCode(PASSWORD);
  await sent(1);
  sessionStore.clear();
  await logInAs("13800000015");
  // Read after the second login, so that a toast from logging in isn't taken for one about the
  // late reply.
  const before = toastText();
  await world.settle();
  expect([told.mock.calls, toastText()]).toEqual([[], before]);
});
