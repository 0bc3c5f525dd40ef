/*
 * Checks what `TradeApi` sends and how it reads the answers, against replies that each test sets
 * up in `world`. A test first registers its reply, then makes the call, and then compares either
 * the recorded request or the outcome of the promise. Tables of rows cover request bodies, queries
 * and replies, and single tests cover batches, serial numbers and failures. The constants at the
 * top are shared by many rows, which spread them and override single fields, so a change to one of
 * them alters several expected texts.
 */
import { beforeEach, expect, test } from "vitest";
import { cashFundCode } from "@/core/config/cashFunds";
import { transferData } from "@/core/store/preferences";
import { type RecordedRequest, success, worldAt } from "../../../tests/world";
import { AipDetailVO, type PlanOrder } from "./plans";
import { profitBarLength } from "./profits";
import { newSerialNumber } from "./serialNumber";
import { TradeSubmitResultVO } from "./submission";
import { TradeApi } from "./TradeApi";

const world = worldAt(location.origin);

// Rows can share a path, as the two for "/trade/tradeResult" do, and the tests look at the first
// request recorded for a path. A request left over from an earlier row would be compared in place
// of the row's own.
beforeEach(async () => {
  await world.reset();
  await transferData.init();
});

/**
 * Serves as the payment method of purchases and plans and as the holding of sales. `buyChannel` is
 * a number here: `purchase` has to send it as the text "1", while `confirmPayment`, `addAip` and
 * the batch send the number 1.
 */
const card = {
  buyChannel: 1,
  bankCardNo: "6200",
  bankMobile: "138",
  bankSerial: "JH01",
  moneyAccount: "M1",
  tradeAccountNo: "T1",
  recentUsed: false,
};
/**
 * Read through the record, so that the plan has the type that the status calls take. Its
 * `tradeType` of 2 must reach the bodies of both status calls unchanged, whereas `modifyAip` sends
 * 1.
 */
const plan = AipDetailVO.read({
  protocolNo: "P1",
  tradeType: 2,
  bankCardNo: "6200",
  bankSerial: "JH01",
  nextTradeDate: "2027-01-05",
  tradeAccountNo: "T1",
});
/**
 * `firstInvestDate` is given as `undefined` on purpose: the key must still be sent, with the value
 * null. `JSON.stringify` alone would drop such a key. The rows with a missing `wuzoBalance` or
 * `bankMobile` check the same rule.
 */
const planOrder: PlanOrder = {
  code: "000003",
  amount: 500,
  payment: card,
  planName: "养老",
  investCycle: 1,
  investCycleValue: "03",
  firstInvestDate: undefined,
  readappno: "N1",
  tradePasswd: "246810",
};
/**
 * The account comes from `holding`: `redeem` sends its `bankCardNo` and `tradeAccountNo`,
 * `convert` only the latter.
 */
const shares = { code: "000003", applyShare: 10.5, holding: card, serialNumber: "N1", tradePasswd: "246810" };
/**
 * The two dates differ so that a mix-up shows: a booked sale sends `arriveDate`, 2027-02-03, under
 * the name `openDate`. It also sends `taSerialNo` as `serialNo`. The branch and account fields are
 * absent here and must arrive as null.
 */
const tranche = {
  arriveDate: "2027-02-03",
  openDate: "2027-02-01",
  availableShare: "100.5",
  serialNo: "",
  taSerialNo: "S1",
};

/** Bodies are compared as texts, because the order of their keys and the types of their values matter. */
test.each<[string, () => Promise<unknown>, string]>([
  [
    "/trade/confirmPayment",
    () =>
      TradeApi.confirmPayment({
        fundCode: "000003",
        payment: card,
        bizFlag: "22",
        wuzoBalance: undefined,
        useWuzoDiscount: true,
        orderAmount: 1000.5,
        oneClickBuy: false,
      }),
    '{"fundCode":"000003","bankSerial":"JH01","bizFlag":"22","buyChannel":1,"wuzoBalance":null,"useWuzoDiscount":true,"orderAmount":1000.5,"oneClickBuy":false,"targetFundCode":"","applyShare":0}',
  ],
  [
    "/trade/purchase",
    () =>
      TradeApi.purchase({
        code: "000003",
        name: "创新成长",
        amount: 1000,
        payment: { ...card, bankMobile: undefined },
        serialNumber: "N1",
        tradePasswd: "246810",
        oneClickBuy: true,
        useWuzoDiscount: false,
      }),
    '{"riskFlag":true,"riskWarnFlag":true,"code":"000003","name":"创新成长","amount":1000,"buyChannel":"1","serialNumber":"N1","tradePasswd":"246810","authCode":"","bankCardNo":"6200","bankMobile":null,"bankSerial":"JH01","wuzoDeductAmount":0,"moneyAccount":"M1","oneClickBuy":true,"tradeAccountNo":"T1","useWuzoDiscount":false}',
  ],
  [
    "/trade/redeem",
    () => TradeApi.redeem({ ...shares, redeemToCashCode: false, quickRedeem: true }),
    '{"code":"000003","applyShare":10.5,"bankCardNo":"6200","serialNumber":"N1","tradeAccountNo":"T1","tradePasswd":"246810","redeemToCashCode":false,"quickRedeem":true}',
  ],
  [
    "/trade/convert",
    () => TradeApi.convert({ ...shares, targetCode: "000005" }),
    '{"code":"000003","applyShare":10.5,"targetCode":"000005","serialNumber":"N1","tradeAccountNo":"T1","tradePasswd":"246810"}',
  ],
  [
    "/aip/addAip",
    () => TradeApi.addAip({ ...planOrder, authCode: "123456", wuzoDeductAmount: 1.5 }),
    '{"amount":500,"wuzoDeductAmount":1.5,"bankCardNo":"6200","bankMobileNo":"138","buyChannel":1,"bankSerial":"JH01","code":"000003","firstInvestDate":null,"investCycle":1,"investCycleValue":"03","moneyAccount":"M1","planName":"养老","readappno":"N1","riskFlag":true,"riskMatchFlag":true,"tradeAccountNo":"T1","tradePasswd":"246810","authCode":"123456"}',
  ],
  [
    "/aip/modifyAip",
    () => TradeApi.modifyAip({ protocolNo: "P1" }, planOrder),
    '{"amount":500,"wuzoDeductAmount":0,"bankSerial":"JH01","code":"000003","firstInvestDate":null,"investCycle":1,"investCycleValue":"03","moneyAccount":"M1","planName":"养老","protocolNo":"P1","readappno":"N1","riskFlag":true,"riskMatchFlag":true,"tradeAccountNo":"T1","tradePasswd":"246810","authCode":"","tradeType":1}',
  ],
  [
    "/aip/modifyStatus",
    () => TradeApi.modifyStatus(plan),
    '{"aipStatus":2,"bankCardNo":"6200","bankSerial":"JH01","nextTradeDate":"2027-01-05","protocolNo":"P1","riskFlag":true,"tradeAccountNo":"T1","tradeType":2}',
  ],
  [
    "/aip/modifyAipStatus",
    () => TradeApi.modifyAipStatus(plan, 0, "246810"),
    '{"aipStatus":0,"bankCardNo":"6200","bankSerial":"JH01","nextTradeDate":"2027-01-05","protocolNo":"P1","riskFlag":true,"tradeAccountNo":"T1","tradePasswd":"246810","tradeType":2}',
  ],
  [
    "/trade/rollFundBookRedeem",
    () => TradeApi.rollFundBookRedeem(tranche, "000185", "246810"),
    '{"branchCode":null,"fundCode":"000185","moneyAccount":null,"openDate":"2027-02-03","payBranch":null,"share":"100.5","serialNo":"S1","tradePassword":"246810"}',
  ],
])("sends the right body to %s", async (path, call, body) => {
  // An empty record is enough as a reply, because only the request is examined.
  await world.reply({ path, body: success({}) });
  await call();
  // Without a recorded request this compares `undefined` with the text, so the row fails on the
  // comparison and not on reading `body`.
  expect(JSON.stringify((await world.requests(path))[0]?.body)).toBe(body);
});

// Numbers must arrive as texts, such as page 3 as "3". `tradeExt` is absent for an `applyAmount`
// of 0 and present for 998.5, and there 1000 is written as 1000.0, which `JSON.stringify` wouldn't
// do. `salerType` is added to the holding query just for the cash fund.
test.each<[string, () => Promise<unknown>, object]>([
  [
    "/trade/orderList",
    () => TradeApi.getOrderList({ fundCode: "", salerType: "2", pageNum: 3, upperBound: "X50" }),
    {
      salerType: "2",
      upperBound: "X50",
      fundCode: "",
      businessType: "",
      confirmFlag: "0",
      pageNum: "3",
      pageSize: "50",
      periodType: "FROM_START",
    },
  ],
  [
    "/trade/tradeResult",
    () => TradeApi.getTradeResult({ orderNo: "X1", buyAmount: 1000, applyAmount: 0 }),
    { orderNo: "X1", protocolNo: "" },
  ],
  [
    "/trade/tradeResult",
    () => TradeApi.getTradeResult({ orderNo: "X1", buyAmount: 1000, applyAmount: 998.5 }),
    { orderNo: "X1", protocolNo: "", tradeExt: '{"buyAmount":1000.0,"applyAmount":998.5}' },
  ],
  ["/holding/holdingFundDetail", () => TradeApi.getHoldingFundDetail("000003"), { productCode: "000003" }],
  [
    "/holding/holdingFundDetail",
    () => TradeApi.getHoldingFundDetail(cashFundCode),
    { productCode: cashFundCode, salerType: "0" },
  ],
])("sends the right query to %s", async (path, call, query) => {
  await world.reply({ path, body: success({}) });
  await call();
  // Unlike the bodies, queries are compared without regard to the order of their keys. A surplus
  // parameter still fails the row, which is how the absence of `tradeExt` is checked.
  expect((await world.requests(path))[0]?.query).toEqual(query);
});

test("a batch sends its funds in order, with serial numbers made from the batch's", async () => {
  const path = "/trade/batchPurchase";
  await world.reply({ path, body: success({}) });
  // Three funds are the fewest that show both the unchanged number of the first and the counting
  // of those after it.
  const items = ["000003", "000005", "000007"].map((code) => ({ code, name: code, amount: 100, oneClickBuy: true }));
  await TradeApi.batchPurchase({ items, payment: card, serialNumber: "N.120", tradePasswd: "246810" });
  const [request] = (await world.requests(path)) as [RecordedRequest];
  const { purchaseRequestList: orders } = request.body as { purchaseRequestList: Record<string, unknown>[] };
  expect(orders.map(({ code }) => code)).toEqual(["000003", "000005", "000007"]);
  // The first fund keeps the batch's number, and the others append their index in three digits:
  // "N.120" with index 2 gives "N.120002". The numbers depend only on the batch's number and the
  // position, so the same batch sent again repeats them.
  expect(orders.map(({ serialNumber }) => serialNumber)).toEqual(["N.120", "N.120001", "N.120002"]);
  // The key is `onClickBuy`, although the item calls it `oneClickBuy`.
  expect(JSON.stringify(orders[0])).toBe(
    '{"code":"000003","name":"000003","amount":100,"onClickBuy":true,"buyChannel":1,"bankSerial":"JH01","bankCardNo":"6200","bankMobile":"138","moneyAccount":"M1","tradeAccountNo":"T1","useWuzoDiscount":false,"serialNumber":"N.120","tradePasswd":"246810","authCode":"","riskFlag":true,"riskWarnFlag":true}',
  );
});

test("serial numbers are times, and no two are the same", () => {
  // A loop can make many numbers within one millisecond, so the bare clock time would repeat.
  const numbers = Array.from({ length: 3000 }, newSerialNumber);
  expect(new Set(numbers).size).toBe(numbers.length);
  // Keeps the numbers that don't fit the pattern, so that a failure prints them.
  expect(numbers.filter((number) => !/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3}$/.test(number))).toEqual([]);
});

// Each row gives a name, the call, the data of the reply and the record expected from it. In the
// first, 1234.5 becomes "1234.50", a missing amount becomes "--", and a null `notConfirmed` is
// dropped. A date that can't be read becomes `undefined` without failing the whole reply.
test.each<[string, () => Promise<unknown>, unknown, unknown]>([
  [
    "whole numbers and missing ones among the totals",
    () => TradeApi.getUserHoldingSummary(),
    { userHoldingData: { notConfirmed: null }, groupItems: [{ holdingAssets: 1234.5, latestProfit: 3 }, {}] },
    {
      userHoldingData: {},
      unMatchAipPlan: false,
      groupItems: [{ holdingAssets: "1234.50", latestProfit: 3 }, { holdingAssets: "--" }],
    },
  ],
  [
    "an object that comes as a text",
    () => TradeApi.getUserHoldingSummary(),
    '{"unMatchAipPlan":true}',
    { unMatchAipPlan: true },
  ],
  [
    "a tranche whose shares aren't known",
    () => TradeApi.getHoldingFundDetail("000185"),
    { rollFundDetails: [{ freezeShare: 100.5 }] },
    { directHoldingAmount: 0, rollFundDetails: [{ freezeShare: "100.5", arriveDate: "", openDate: "" }] },
  ],
  [
    "a profit of a whole number",
    () => TradeApi.getFundProfitRecords("000003", "1w"),
    { fundProfitChanges: [{ x: "2026-12-30", y: 12 }], maxAbsProfitValue: 12 },
    { fundProfitChanges: [{ x: "2026-12-30", y: 12 }], maxAbsProfitValue: 12 },
  ],
  [
    "a bought fund whose dates can't be read",
    () => TradeApi.batchPurchase({ items: [], payment: card, serialNumber: "", tradePasswd: "" }),
    { purchaseResultList: [{ code: "00000", data: { orderNo: "X1", confirmDate: "待定" } }] },
    { purchaseResultList: [{ code: "00000", data: { orderNo: "X1", confirmDate: undefined } }] },
  ],
  ["no plans", () => TradeApi.getAipList(""), [], []],
])("reads %s", async (_, call, data, expected) => {
  await world.reply({ path: "", body: success(data) });
  // `toEqual` treats a key with the value `undefined` like a missing one, so the rows don't tell
  // these two apart.
  await expect(call()).resolves.toEqual(expected);
});

test("a trade that needs an SMS code fails with data about the SMS", async () => {
  const data = { "2fa": true, mobile2fa: "138****0001", smsSerialNo: "1" };
  await world.reply({ path: "/trade/convert", body: { code: "A1357", msg: "请输入短信验证码", data } });
  const conversion = TradeApi.convert({ ...shares, targetCode: "000005" });
  // The error has to keep the reply's data as it came, because the details of the SMS are read
  // from it afterwards.
  await expect(conversion).rejects.toMatchObject({ code: "A1357", message: "请输入短信验证码", data });
  // The reply's key "2fa" becomes `is2fa` in the record.
  expect(TradeSubmitResultVO.read(data)).toMatchObject({ is2fa: true, mobile2fa: "138****0001" });
});

test("booking and cancelling a tranche's sale succeed without data, a change of dividends doesn't", async () => {
  // One reply for each of the three calls below, all with the success code and null as data.
  await world.reply({ path: "", times: 3, body: success(null) });
  await expect(TradeApi.rollFundBookRevoke(tranche, "246810")).resolves.toBe("success");
  // `textReply` turns null into `undefined`, so the caller gets no text but the booking counts as
  // done.
  await expect(TradeApi.rollFundBookRedeem(tranche, "000185", "246810")).resolves.toBeUndefined();
  // The reader for dividends has only `fromData`, and null data makes the call reject. The error
  // then carries "00000", so its code alone doesn't tell a caller that the change failed.
  await expect(TradeApi.modifyDividend("000003", 1, "246810")).rejects.toMatchObject({ code: "00000" });
});

// The rows fit 10 + 100 × (|profit| − min) / (max − min): a profit of 5 between 2 and 8 gives 10 +
// 100 × 3 / 6 = 60, and −8 counts as 8. With equal bounds the quotient would be 0 / 0, and the
// shortest bar, 10, is expected.
test.each([
  ["the largest", -8, { minAbsProfitValue: 2, maxAbsProfitValue: 8 }, 110],
  ["one in the middle", 5, { minAbsProfitValue: 2, maxAbsProfitValue: 8 }, 60],
  ["none", 0, { minAbsProfitValue: 0, maxAbsProfitValue: 8 }, 10],
  ["equal ones", 3, { minAbsProfitValue: 3, maxAbsProfitValue: 3 }, 10],
])("the length of the bar for a day's profit: %s", (_, profit, records, length) => {
  expect(profitBarLength(profit, records, 100)).toBe(length);
});
