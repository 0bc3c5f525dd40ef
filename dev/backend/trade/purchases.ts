/*
 * Serves the purchase endpoints of the trade API: the data for the order forms, a fee preview, and
 * the placing of single, merged and batch orders. Each placing route looks for orders with the
 * request's serial number before it makes new ones, so a repeated submission gets the earlier
 * result. New orders go through authorisation and a chain of refusals, and only then into the
 * books through `buy`. Request amounts are in yuan, while balances are compared in cents.
 */
import { cashFundCode } from "../../../src/core/config/cashFunds";
import { type Call, type Endpoints, Refusal } from "../endpoint";
import { fundOf } from "../market";
import { type Fund, isMoneyFund, tradeFlags } from "../market/funds";
import { kinds } from "../market/kinds";
import { clientInfo, refuseExpiredTradePassword } from "../user/clients";
import type { Purchase } from "./books";
import { buy, estimateFee, refuseAmount, refuseCardAmount, refuseClosed } from "./buying";
import { unreadFiles, unreadFileTypes } from "./documents";
import { purchaseSteps } from "./fees";
import { LEAST_PURCHASE, purchaseLimits } from "./limits";
import { type Cents, sum, toAmount, toUnits } from "./money";
import { cashBalance, paymentName, paymentOf, paymentsOf } from "./payments";
import { riskFits } from "./risk";
import { authorise } from "./rules";
import { now, priceDayOf, settlementOf, shortDay } from "./time";
import { type Trader, traderOf } from "./trader";

type Body = Record<string, unknown>;

export function registerPurchases({ post }: Endpoints): void {
  post("/trade/applyPurchase", (call) => {
    const fund = fundOf(call.world, call.body.code);
    refuseClosed(fund);
    return purchaseApply(call, fund);
  });

  post("/trade/applyAip", (call) => {
    const fund = fundOf(call.world, call.body.code);
    // Plans are judged by this flag alone. Unlike the route above, this one does not call
    // `refuseClosed`.
    if (!tradeFlags(fund).investPlanable) throw new Refusal("A1302", "该基金暂不支持定投");
    return purchaseApply(call, fund);
  });

  post("/trade/confirmPayment", ({ world, body, user }) => {
    const { points } = user.membership;
    const wish = {
      fund: fundOf(world, body.fundCode),
      amount: Number(body.orderAmount),
      payment: paymentOf(body.buyChannel),
      oneClickBuy: body.oneClickBuy === true,
    };
    // Passing 0 points keeps the discount out of the estimate. The balance is set after the
    // spread, so the reply still shows the user's real points.
    return { ...estimateFee(wish, body.useWuzoDiscount ? points : 0), wuzoAvailableBalance: points };
  });

  post("/trade/purchase", (call) => {
    const trader = traderOf(call);
    const { body } = call;
    const [earlier] = ordersOf(trader, body);
    // A repeat returns before `authorise` and `place`, so it neither asks for the password again
    // nor buys twice.
    if (earlier) return purchaseResult(call, earlier);
    // The numeric amount has to follow the spread, or the raw value from the body would win.
    authorise(call, trader.client, { ...body, amount: Number(body.amount) });
    return purchaseResult(call, place(call, trader, body));
  });

  post("/trade/mergePayPurchase", (call) => {
    const trader = traderOf(call);
    const orders = ordersOf(trader, call.body);
    // Authorisation happens inside `placeFromCashAccount`, so a repeat that finds its orders skips
    // it here too.
    if (orders.length === 0) orders.push(...placeFromCashAccount(call, trader));
    const purchaseResultList = orders.map(({ account, orderNo, amount }) => ({
      code: "00000",
      msg: "",
      data: { paymentName: paymentName(trader, account, "cashAccount"), orderNo, amount },
    }));
    // The top level describes the first order only, with that order's part of the money. The list
    // holds every part.
    return { ...purchaseResult(call, orders[0] as Purchase), purchaseResultList };
  });

  post("/trade/applyBatchPurchase", (call) => {
    const trader = traderOf(call);
    // Only the password's expiry stops this form. Closed funds are still listed, and are refused
    // one by one in `place`.
    refuseExpiredTradePassword(trader.client);
    const funds = (call.body.applyTradeRequests as Body[]).map(({ code }) => fundOf(call.world, code));
    return {
      purchaseTradeApplyVOs: funds.map((fund) => ({
        ...applyOf(fund, call.origin),
        fundTypeLabel: kinds[fund.kind].type,
      })),
      userPayments: paymentsOf(trader),
    };
  });

  post("/trade/batchPurchase", (call) => {
    const trader = traderOf(call);
    const requests = call.body.purchaseRequestList as Body[];
    const amount = sum(requests, (request) => Number(request.amount));
    // One authorisation covers the whole batch, with the credentials of the first request and the
    // sum of all amounts. Three purchases of 20,000 are checked as 60,000.
    authorise(call, trader.client, { ...requests[0], amount });
    // Requests run in list order, and a refused one neither stops the rest nor undoes those before
    // it.
    return { purchaseResultList: requests.map((request) => attempt(call, trader, request)) };
  });
}

/** The orders that an earlier submission with the same serial number has made. */
function ordersOf({ books }: Trader, { serialNumber }: Body): Purchase[] {
  // The serial number is compared as text, so 7 and "7" match. A merged payment can yield several
  // orders here, because its parts share one number.
  return Object.values(books.orders).filter(
    (order): order is Purchase => order.kind === "purchase" && order.serialNumber === String(serialNumber),
  );
}

function place({ world, user }: Call, trader: Trader, body: Body): Purchase {
  // The one-click flag may arrive under either spelling. The second counts only if the first is
  // null or absent.
  const wish = {
    fund: fundOf(world, body.code),
    amount: Number(body.amount),
    payment: paymentOf(body.buyChannel),
    oneClickBuy: (body.oneClickBuy ?? body.onClickBuy) === true,
  };
  const account = String(body.tradeAccountNo);
  refuseClosed(wish.fund);
  refuseAmount(trader, wish.fund, wish.amount);
  if (wish.payment === "card") refuseCardAmount(trader, account, wish.amount);
  if (wish.payment === "cashAccount") refuseBalance(cashBalance(trader.ledger, account), toUnits(wish.amount));
  const pointsUsed = body.useWuzoDiscount ? estimateFee(wish, user.membership.points).wuzoDeductAmount : 0;
  // Points are deducted after every refusal above, so a refused purchase costs none.
  user.membership.points -= pointsUsed;
  return buy(trader, wish, { account, pointsUsed, serialNumber: String(body.serialNumber) });
}

function attempt(call: Call, trader: Trader, request: Body) {
  try {
    const [earlier] = ordersOf(trader, request);
    return { code: "00000", message: "", data: purchaseResult(call, earlier ?? place(call, trader, request)) };
  } catch (refusal) {
    // Only a `Refusal` becomes an entry in the result list. Any other error fails the whole
    // request.
    if (!(refusal instanceof Refusal)) throw refusal;
    return { code: refusal.code, message: refusal.msg };
  }
}

/** The cash account pays from the shares of one card after the other, each with an order of its own. */
function placeFromCashAccount(call: Call, trader: Trader): Purchase[] {
  const { world, body } = call;
  const amount = Number(body.amount);
  const fund = fundOf(world, body.code);
  refuseClosed(fund);
  refuseAmount(trader, fund, amount);
  authorise(call, trader.client, { ...body, amount });
  // The largest balance comes first, which keeps the number of orders as small as possible. `map`
  // has made a new array, so sorting leaves the client's own card order alone.
  const balances = trader.client.cards
    .map(({ tradeAccountNo }) => ({ account: tradeAccountNo, balance: cashBalance(trader.ledger, tradeAccountNo) }))
    .sort((one, two) => two.balance - one.balance);
  let missing = toUnits(amount);
  const total = sum(balances, ({ balance }) => balance);
  // The total is checked before the first order, so a shortfall leaves no partly paid purchase
  // behind.
  refuseBalance(total, missing);
  return balances.flatMap(({ account, balance }) => {
    // With balances of 30,000 and 20,000 cents and 40,000 missing, the first card pays 30,000 and
    // the second the remaining 10,000.
    const part = Math.min(balance, missing);
    missing -= part;
    // `flatMap` drops the empty array, so cards with nothing to pay get no order.
    if (part === 0) return [];
    const wish = { fund, amount: toAmount(part), payment: "cashAccount", oneClickBuy: false } as const;
    return [buy(trader, wish, { account, serialNumber: String(body.serialNumber) })];
  });
}

/**
 * A balance that equals the amount is enough.
 */
function refuseBalance(balance: Cents, money: Cents): void {
  if (money > balance) throw new Refusal("A1308", "泉钱袋可用余额不足");
}

function purchaseResult({ world }: Call, { orderNo, code, amount, at }: Purchase) {
  // The dates follow from the order's own time, not the current one, so a repeat reports the same
  // days.
  const { confirmDay, profitDay } = settlementOf(at);
  return {
    amount,
    code,
    confirmDate: confirmDay,
    name: fundOf(world, code).name,
    orderNo,
    payAmount: amount,
    profitDate: profitDay,
    "2fa": false,
  };
}

function purchaseApply(call: Call, fund: Fund) {
  const trader = traderOf(call);
  const { client, ledger } = trader;
  refuseExpiredTradePassword(client);
  const { points } = call.user.membership;
  const { confirmDay } = settlementOf();
  const isRiskFit = riskFits(client, fund.riskLevel);
  // Searches from the end, so this is the last purchase of the fund entered in the ledger,
  // whatever its state. Without one, the reply's date is an empty string.
  const latest = ledger.entries.findLast(({ order }) => order.kind === "purchase" && order.code === fund.code);
  // Uses a fixed amount of 0 paid by card, so nothing from the request body affects this estimate.
  const fee = estimateFee({ fund, amount: 0, payment: "card", oneClickBuy: false }, points);
  return {
    ...applyOf(fund, call.origin),
    clientInfo: clientInfo(client),
    wuzoPayment: fee,
    riskFlag: isRiskFit,
    riskFlagPrompt: isRiskFit ? "" : "该基金的风险等级高于您的风险承受能力",
    defaultCashFundCode: cashFundCode,
    unreadFileTypes,
    userPayments: paymentsOf(trader),
    paymentDueDate: `${shortDay(priceDayOf(now()))} 15:00`,
    monetaryArrivalDate: confirmDay,
    rollValue: fund.holdingDays ?? 0,
    riskLevel: fund.riskLevel,
    latestInvestDate: latest?.order.at.slice(0, 10) ?? "",
    cashFundCode: isMoneyFund(fund),
  };
}

/** What is the same for every investor. */
function applyOf(fund: Fund, origin: string) {
  // The form shows the rates of the first fee step only. The defaults make both rates 0 if there
  // is no step.
  const [{ rate = 0, discountedRate = 0 } = {}] = purchaseSteps(fund);
  const { perTrade, perDay } = purchaseLimits(fund);
  const { subscribable } = tradeFlags(fund);
  const { priceDay, confirmDay, profitDay } = settlementOf();
  const files = unreadFiles(fund, origin);
  return {
    amountHint: `最低买入${LEAST_PURCHASE.toFixed(2)}元`,
    businessFlag: subscribable ? "20" : "22",
    code: fund.code,
    feeRate: percent(discountedRate),
    feeRateBeforeDiscount: percent(rate),
    maxPerBuyAmount: perTrade,
    minPerBuyAmount: LEAST_PURCHASE,
    maxPerDayBuyAmount: perDay,
    name: fund.name,
    oneClickBuy: rate > 0 && !subscribable,
    secondFactorAuth: false,
    tradeConfirmRule: subscribable
      ? `认购期内买入，基金成立后（预计${fund.establishedOn}）确认份额`
      : `预计${shortDay(confirmDay)}以${shortDay(priceDay)}净值确认份额，${shortDay(profitDay)}查看收益`,
    unreadFileResult: files,
    useWuzoDiscount: rate > 0,
    rollProduct: files.rollProduct,
    lockupDesc: files.lockupDesc,
  };
}

function percent(fraction: number): string {
  // Turns 0.015 into "1.50%".
  return `${(fraction * 100).toFixed(2)}%`;
}
