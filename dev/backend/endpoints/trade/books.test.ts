/*
 * Drives the app's own API classes against the simulated backend and checks that orders, plans,
 * holdings and dividends agree across the endpoints. Before each test the world goes back to a
 * trading morning and one investor logs in, whose session the API classes then use. Orders settle
 * by date, so the tests let time pass in two ways: `backdate` moves an order into the past, and
 * `world.change` sets the clock forward. Figures read before and after such a step are then
 * compared.
 */
import { beforeEach, expect, test } from "vitest";
import { MarketApi } from "@/api/market/MarketApi";
import { newSerialNumber } from "@/api/trade/serialNumber";
import { TradeApi } from "@/api/trade/TradeApi";
import { UserCenterApi } from "@/api/user/UserCenterApi";
import { Big, parseDecimal, sum } from "@/core/decimal";
import { passCaptcha } from "@/core/net/captcha";
import { transferData } from "@/core/store/preferences";
import { sessionStore } from "@/core/store/SessionStore";
import { tradingMorning } from "../../../../tests/clock";
import { worldAt } from "../../../../tests/world";
import { addTradingDays, today } from "../../calendar";

const world = worldAt(location.origin);
const FUND = "000011";
const tradePasswd = "246810";

/** Dates an order back by `days` trading days. */
function backdate(orderNo: string | undefined, days: number): Promise<unknown> {
  // 10:00 is before the cut-off at 15:00, so the order gets the price of that same day.
  const order = { at: `${addTradingDays(today(), -days)} 10:00:00` };
  return world.change({
    books: { [sessionStore.user?.clientInfo?.clientNo ?? ""]: { orders: { [orderNo ?? ""]: order } } },
  });
}

/**
 * Reads one fund through five endpoints, so that a test can compare their figures at the same
 * moment. `held` is the fund's first sales channel and `order` the first order in the list, which
 * is the one just placed. Both are undefined if there is none.
 */
async function look() {
  const { userHoldingData: totals } = await TradeApi.getUserHoldingSummary();
  const { channelFundDetails: [held] = [] } = await TradeApi.getHoldingFundDetail(FUND);
  const { holdingData } = await MarketApi.getFundDetail(FUND);
  const { fundProfitChanges = [] } = await TradeApi.getFundProfitRecords(FUND, "1m");
  const { orderList: [order] = [] } = await TradeApi.getOrderList({ fundCode: FUND, salerType: "1", pageNum: 1 });
  return { totals, held, holdingData, profits: fundProfitChanges.map(({ y = 0 }) => y), order };
}

beforeEach(async () => {
  // The reset has to come before the login, so that the session belongs to the fresh world.
  await world.reset(tradingMorning);
  await transferData.init();
  const user = await UserCenterApi.login("13800000001", "123456", "sms");
  sessionStore.setToken(user.accessToken ?? "");
  sessionStore.setUser(user);
});

test("the serial number of a rejected order can't be used again, unless only a captcha was missing", async () => {
  const { userPayments, name = "" } = await TradeApi.applyPurchase(FUND);
  const [payment = { recentUsed: false }] = userPayments;
  const submit = (amount: number, serialNumber: string) =>
    TradeApi.purchase({
      ...{ code: FUND, name, amount, payment, serialNumber, tradePasswd },
      ...{ oneClickBuy: false, useWuzoDiscount: false },
    });
  const [first, second] = [newSerialNumber(), newSerialNumber()];
  // This refusal uses up the serial number `first`.
  await expect(submit(301, first)).rejects.toMatchObject({ code: "A1310" });
  // The amount is a valid one now, but the number is spent, so the code differs from that of the
  // first refusal.
  await expect(submit(1000, first)).rejects.toMatchObject({ code: "A1313" });
  // A missing captcha leaves the number unused. The app can therefore send the same order again
  // once the captcha is passed, as the last step does.
  await expect(submit(302, second)).rejects.toMatchObject({ code: "A0302" });
  passCaptcha("t|r");
  await expect(submit(302, second)).resolves.toMatchObject({ orderNo: expect.any(String) });
});

test("a bought fund is confirmed, earns profit and can be sold, and every endpoint has the same figures", async () => {
  const before = await look();

  const { userPayments, name = "" } = await TradeApi.applyPurchase(FUND);
  const [payment = { recentUsed: false }] = userPayments;
  const purchase = { code: FUND, name, amount: 1000, payment, serialNumber: newSerialNumber(), tradePasswd };
  const submit = () => TradeApi.purchase({ ...purchase, oneClickBuy: false, useWuzoDiscount: false });
  const { orderNo } = await submit();
  // The same order with the same serial number counts as a repeat and returns the first order.
  // That nothing is bought twice shows below, where `notConfirmed` rises by 1000 and not by 2000.
  await expect(submit()).resolves.toMatchObject({ orderNo });

  const pending = await look();
  expect(pending.order).toMatchObject({ orderNo, state: "待确认", amount: "1,000.00元" });
  // Until the order is confirmed there are no shares, so the money appears only as an amount to be
  // confirmed.
  expect(pending.held).toMatchObject({ holdingAmount: "0.00", toBeConfirmedAmount: "1,000.00" });
  expect(pending.totals?.notConfirmed).toBe((before.totals?.notConfirmed ?? 0) + 1000);

  // Eight trading days are enough for the order to be confirmed and for some daily profits to
  // follow.
  await backdate(orderNo, 8);
  const confirmed = await look();
  const value = parseDecimal(confirmed.held?.holdingAmount) ?? Big(0);
  expect(confirmed.order?.state).toBe("交易成功");
  expect(confirmed.holdingData?.amount).toBe(confirmed.held?.holdingAmount);
  // Only the order has moved, not today's date. The other holdings are worth the same as before,
  // so the total differs by the value of this fund alone.
  expect(parseDecimal(confirmed.totals?.totalHolding)).toEqual(parseDecimal(before.totals?.totalHolding)?.plus(value));
  // 1000 was paid in and nothing was taken out, so the profit changes have to add up to the value
  // minus 1000.
  expect(sum(confirmed.profits).toNumber()).toBe(value.minus(1000).toNumber());

  const { redeemTradeApplyVO: sale } = await TradeApi.applyRedeemConvert(FUND, name);
  const holding = sale?.fundChannels?.[0] ?? {};
  const redemption = await TradeApi.redeem({
    code: FUND,
    applyShare: holding.usableShare ?? 0,
    holding,
    serialNumber: newSerialNumber(),
    tradePasswd,
    redeemToCashCode: false,
    quickRedeem: false,
  });
  // During a pending sale the shares can't be sold again, but they still count with their full
  // value.
  expect((await look()).held).toMatchObject({ availablePortion: "0.00", holdingAmount: confirmed.held?.holdingAmount });

  // Two trading days are enough to settle the sale. It also stays later than the purchase, which
  // lies eight days back, so the shares exist on the day of the sale.
  await backdate(redemption.orderNo, 2);
  const sold = await look();
  expect(sold.held).toMatchObject({ holdingPortion: "0.00", holdingAmount: "0.00" });
  expect(sold.totals?.totalHolding).toBe(before.totals?.totalHolding);
});

test.each([
  [0, "05"],
  [1, "03"],
  [2, "05"],
])(
  "a plan of cycle %d/%s debits on the days and with the amount that it has announced, also around holidays",
  async (investCycle, investCycleValue) => {
    const { userPayments } = await TradeApi.applyAip(FUND, "");
    const [payment = { recentUsed: false }] = userPayments;
    const { firstDeductDate } = await TradeApi.getFirstDeductionDate(FUND, investCycle, investCycleValue);
    const cycle = { investCycle, investCycleValue, firstInvestDate: firstDeductDate };
    const order = { code: FUND, amount: 123.45, payment, planName: "", readappno: newSerialNumber(), tradePasswd };
    const { protocolNo = "" } = await TradeApi.addAip({ ...order, ...cycle });
    const told: (string | undefined)[] = [];
    for (let count = 0; count < 4; count++) {
      const { nextTradeDate, applyMoney } = await TradeApi.getAipDetail(FUND, protocolNo, 1);
      // The prediction is noted before the clock reaches its day. It goes to the front because the
      // records below start with the newest debit.
      told.unshift(`${nextTradeDate} ${applyMoney}`);
      // By 09:31 on the announced day the debit has been made, so the next round reads the date
      // after it.
      await world.change({ clock: `${nextTradeDate}T09:31:00+08:00` });
    }
    const debits = await TradeApi.getAipDetailRecords(FUND, protocolNo, 1);
    expect(debits.map(({ tradeDate, applyMoney }) => `${tradeDate} ${applyMoney}`)).toEqual(told);
    // The last entry is the oldest one. It has to match the date that was promised before the plan
    // existed.
    expect(told.at(-1)).toBe(`${firstDeductDate} 123.45`);
  },
);

test("a plan can debit the whole cash account, although it is divided among several cards", async () => {
  const { userPayments } = await TradeApi.applyAip(FUND, "");
  const payment = userPayments.find(({ buyChannel }) => buyChannel === 1) ?? { recentUsed: false };
  // Rounded down, so that the debit can't exceed the balance. Less than 1 yuan is left over, plus
  // what the account earns until the debit, hence the limit of 2 at the end.
  const amount = Math.floor(payment.availableBalance ?? 0);
  const { firstDeductDate } = await TradeApi.getFirstDeductionDate(FUND, 1, "04");
  const cycle = { investCycle: 1, investCycleValue: "04", firstInvestDate: firstDeductDate };
  const plan = { code: FUND, amount, payment, planName: "", readappno: newSerialNumber(), tradePasswd, ...cycle };
  const { protocolNo = "" } = await TradeApi.addAip(plan);
  await world.change({ clock: `${firstDeductDate}T09:31:00+08:00` });
  const [debit] = await TradeApi.getAipDetailRecords(FUND, protocolNo, 1);
  expect(debit).toMatchObject({ aipResult: "扣款成功", applyMoney: amount });
  const left = (await TradeApi.applyAip(FUND, "")).userPayments.find(({ buyChannel }) => buyChannel === 1);
  expect(left?.availableBalance).toBeLessThan(2);
});

test("converted shares leave one fund and arrive in the other, as many as the order says", async () => {
  const [source, target] = ["000003", "000021"];
  // Takes the first channel of the form. A fund that isn't held gives an empty object, which
  // `sharesOf` counts as 0 shares.
  const holdingOf = async (code: string) => {
    const { convertTradeApplyVO: apply } = await TradeApi.applyRedeemConvert(code, "");
    return apply?.fundChannels?.[0] ?? {};
  };
  // Decimal arithmetic keeps the differences below exact, where plain numbers could miss 200.5 by
  // a tiny remainder.
  const sharesOf = async (code: string) => Big((await holdingOf(code)).holdShare ?? 0);
  // Both numbers have to be read before the order, because the source shares are reduced by it.
  const [sourceBefore, targetBefore] = [await sharesOf(source), await sharesOf(target)];
  const { orderNo = "" } = await TradeApi.convert({
    code: source,
    applyShare: 200.5,
    holding: await holdingOf(source),
    targetCode: target,
    serialNumber: newSerialNumber(),
    tradePasswd,
  });
  await world.change({ clock: "2026-03-19T10:30:00+08:00" });
  const { orderInfoMapExt = [] } = await TradeApi.getOrderDetail(orderNo);
  // Exactly the requested shares leave the source. How many arrive depends on the prices, so that
  // number is compared with the order's own statement instead of a fixed one.
  expect(sourceBefore.minus(await sharesOf(source)).toNumber()).toBe(200.5);
  const arrived = (await sharesOf(target)).minus(targetBefore);
  expect(orderInfoMapExt).toContainEqual({ title: "转入份额", value: `${arrived.toFixed(2)}份` });
});

test("a card can only be unbound when it has no shares, orders or plans", async () => {
  const { payments = [] } = await UserCenterApi.getBoundCards();
  const unbind = ({ bankSerial = "", capitalMode = "" }) =>
    UserCenterApi.deletePaymentCard(bankSerial, capitalMode, tradePasswd);
  const [main = {}, , last = {}] = payments;
  // Both cards are still in use at this point, so neither can go.
  for (const card of [main, last]) await expect(unbind(card)).rejects.toMatchObject({ code: "A1128" });
  const plans = await TradeApi.getAipList("");
  for (const { code = "", protocolNo = "", tradeType } of plans) {
    // The detail tells which card pays for the plan, and `modifyAipStatus` takes it as its
    // argument.
    const plan = await TradeApi.getAipDetail(code, protocolNo, tradeType);
    // Status 2 ends the plan. The plans were all that held this card back, so it can be unbound
    // afterwards, while the main card is still refused.
    if (plan.bankSerial === last.bankSerial) await TradeApi.modifyAipStatus(plan, 2, tradePasswd);
  }
  await expect(unbind(main)).rejects.toMatchObject({ code: "A1128" });
  await unbind(last);
  expect((await UserCenterApi.getBoundCards()).payments).toHaveLength(payments.length - 1);
});

test("a change of the dividend method takes effect on the same day in every reply", async () => {
  const code = "000003";
  const types = async () => {
    const { dividends: [told] = [] } = await TradeApi.getDividend(code);
    const { channelFundDetails: [held] = [] } = await TradeApi.getHoldingFundDetail(code);
    // The first reply has the method as a number and the second as text, so the text is converted
    // before the comparison.
    return [told?.beforeDividendType, Number(held?.dividendTypeCode)];
  };
  await TradeApi.modifyDividend(code, 0, tradePasswd);
  // On the day of the request, the old method (1, cash) is still in force in both replies. The new
  // one (0, reinvestment) shows only after the clock has moved on.
  expect(await types()).toEqual([1, 1]);
  await world.change({ clock: "2026-03-19T10:30:00+08:00" });
  expect(await types()).toEqual([0, 0]);
});
