/*
 * Provides the purchase forms and places the orders, for one fund or a batch. Both single forms
 * are built by `purchaseApply`, which adds the user's data to the fund's data from `applyOf`; the
 * batch form uses `applyOf` directly. An order is first authorised, and then `place` checks it and
 * records it with `buy`. A batch is authorised once for its total, after which each fund is placed
 * on its own. Serial numbers tie repeated requests to the orders that already exist.
 */
import { cashFundCode } from "../../../../src/core/config/cashFunds";
import { now, shortDay } from "../../calendar";
import { type Call, type Endpoints, Refusal } from "../../endpoint";
import { fundOf, isMoneyFund, tradeFlags } from "../../funds/funds";
import { kinds } from "../../funds/kinds";
import { authorise } from "../../trading/authorise";
import { buy, estimateFee, refuseAmount, refuseCardAmount, refuseClosed } from "../../trading/buying";
import { clientInfo, refuseExpiredTradePassword, riskFits } from "../../trading/clients";
import { purchaseSteps } from "../../trading/fees";
import { LEAST_PURCHASE, purchaseLimits } from "../../trading/limits";
import { sum, toAmount, toUnits } from "../../trading/money";
import { cardOf, cashParts, paymentName, paymentOf, paymentsOf } from "../../trading/payments";
import { arrivalDay, openDay, priceDayOf, settlementOf } from "../../trading/settlement";
import { traderOf } from "../../trading/trader";
import type { Payment, Purchase } from "../../world/Books";
import type { Fund } from "../../world/Fund";
import { membershipOf } from "../user/membership";
import { unreadFiles, unreadFileTypes } from "./documents";
import { answerOnce, ordersOf, submitResult } from "./submissions";

type Body = Record<string, unknown>;

export function registerPurchases({ post }: Endpoints): void {
  post("/trade/applyPurchase", (call) => {
    const fund = fundOf(call.world, call.body.code);
    refuseClosed(fund);
    return purchaseApply(call, fund);
  });

  post("/trade/applyAip", (call) => {
    const fund = fundOf(call.world, call.body.code);
    // A plan's form has its own condition in place of `refuseClosed`. It is the one that
    // `newTerms` checks again when the plan is submitted.
    if (!tradeFlags(fund).investPlanable) throw new Refusal("A1302", "该基金暂不支持定投");
    return purchaseApply(call, fund);
  });

  post("/trade/confirmPayment", ({ world, body, user }) => {
    const { points } = membershipOf(world, user);
    const wish = {
      fund: fundOf(world, body.fundCode),
      amount: Number(body.orderAmount),
      payment: paymentOf(body.buyChannel),
      oneClickBuy: body.oneClickBuy === true,
    };
    // Offering 0 points gives the fee without the discount. `place` makes the same estimate, so
    // the user sees beforehand what will be deducted. The balance returned is the full one,
    // whether or not points are used.
    return { ...estimateFee(wish, body.useWuzoDiscount ? points : 0), wuzoAvailableBalance: points };
  });

  post("/trade/purchase", (call) => purchaseResult(call, purchase(call, paymentOf(call.body.buyChannel))));

  post("/trade/mergePayPurchase", (call) => {
    const trader = traderOf(call);
    // Always pays from the cash account, whatever channel the request names. This can create
    // several orders, one for each card whose part pays, so the answer lists them one by one
    // beside the total.
    const orders = purchase(call, "cashAccount");
    const purchaseResultList = orders.map(({ account, orderNo, amount }) => ({
      code: "00000",
      msg: "",
      data: { paymentName: paymentName(trader, account, "cashAccount"), orderNo, amount },
    }));
    return { ...purchaseResult(call, orders), purchaseResultList };
  });

  post("/trade/applyBatchPurchase", (call) => {
    const trader = traderOf(call);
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
    const requests = call.body.purchaseRequestList as Body[];
    const trader = traderOf(call);
    // The user confirms the batch as a whole: amounts of 100 and 250 are authorised once as 350,
    // with the other details taken from the first request.
    const amount = sum(requests, (request) => Number(request.amount));
    // One existing order proves that the batch was authorised before. Looking only at the first
    // request wouldn't do, since that purchase may have been rejected while others went through.
    const wasConfirmed = requests.some(({ serialNumber }) => ordersOf(trader, "purchase", serialNumber).length > 0);
    answerOnce(call, requests[0]?.serialNumber, wasConfirmed || undefined, () => {
      authorise(call, trader.client, { ...requests[0], amount });
      return true;
    });
    // Runs for repeated batches too. Funds that were already bought return their earlier orders,
    // while those rejected before are tried again.
    return { purchaseResultList: requests.map((request) => attempt(call, request)) };
  });
}

/**
 * Authorises and places a single purchase. An empty list of earlier orders is passed on as
 * undefined, because it means that the request is new.
 */
function purchase(call: Call, payment: Payment): Purchase[] {
  const { body } = call;
  const trader = traderOf(call);
  const earlier = ordersOf(trader, "purchase", body.serialNumber);
  return answerOnce(call, body.serialNumber, earlier.length > 0 ? earlier : undefined, () => {
    authorise(call, trader.client, { ...body, amount: Number(body.amount) });
    return place(call, body, payment);
  });
}

/** Buys one fund of a batch. If this purchase is rejected, the other funds are still bought. */
function attempt(call: Call, request: Body) {
  try {
    const orders = place(call, request, paymentOf(request.buyChannel));
    return { code: "00000", message: "", data: purchaseResult(call, orders) };
  } catch (refusal) {
    // Only a refusal becomes the result of this one fund. Other errors are real failures and end
    // the whole request.
    if (!(refusal instanceof Refusal)) throw refusal;
    return { code: refusal.code, message: refusal.msg };
  }
}

/**
 * Creates the order of a purchase. Each card has a part of the cash account, and each part that pays gets an order of
 * its own. A repeated request returns the earlier orders.
 */
function place(call: Call, body: Body, payment: Payment): Purchase[] {
  const trader = traderOf(call);
  const serialNumber = String(body.serialNumber);
  // `purchase` has already looked for earlier orders, but a batch comes here directly and depends
  // on this check to avoid buying twice.
  const earlier = ordersOf(trader, "purchase", serialNumber);
  if (earlier.length > 0) return earlier;
  // The flag is accepted under two spellings. The second counts only if the first is missing, and
  // only a real `true` switches it on.
  const wish = {
    fund: fundOf(call.world, body.code),
    amount: Number(body.amount),
    payment,
    oneClickBuy: (body.oneClickBuy ?? body.onClickBuy) === true,
  };
  refuseClosed(wish.fund);
  refuseAmount(trader, wish);
  // If 300 yuan are spread over two cards as 200 and 100, this creates two orders. They share the
  // serial number, so a repeated request finds both. Points aren't used here.
  if (payment === "cashAccount") {
    return cashParts(trader, toUnits(wish.amount)).map(({ account, money }) =>
      buy(trader, { ...wish, amount: toAmount(money) }, { account, serialNumber }),
    );
  }
  const membership = membershipOf(call.world, call.user);
  const account = cardOf(trader, body.tradeAccountNo).tradeAccountNo;
  // Has to come before the points are deducted, so that a refusal doesn't cost the user any.
  if (payment === "card") refuseCardAmount(trader, account, wish.amount);
  // The request only says whether to use points. How many is worked out here from the current
  // balance.
  const pointsUsed = body.useWuzoDiscount ? estimateFee(wish, membership.points).wuzoDeductAmount : 0;
  // Calculated in units, because subtracting the amounts directly can leave rounding errors: 0.3 -
  // 0.1 gives 0.19999999999999998.
  membership.points = toAmount(toUnits(membership.points) - toUnits(pointsUsed));
  return [buy(trader, wish, { account, pointsUsed, serialNumber })];
}

/**
 * Sums up the orders of one purchase and answers with the number of the first, so there must be at
 * least one.
 */
function purchaseResult(call: Call, orders: Purchase[]) {
  const amount = toAmount(sum(orders, (order) => toUnits(order.amount)));
  return { ...submitResult(call, (orders[0] as Purchase).orderNo), amount, payAmount: amount };
}

function purchaseApply(call: Call, fund: Fund) {
  const trader = traderOf(call);
  const { client, ledger } = trader;
  refuseExpiredTradePassword(client);
  const { points } = membershipOf(call.world, call.user);
  const { priceDay, confirmDay } = settlementOf(fund);
  const maturity = openDay(fund, priceDay);
  const isRiskFit = riskFits(client, fund.riskLevel);
  // Entries run from oldest to newest, so the search starts at the end. Debits of a plan are
  // purchases too and count here.
  const latest = ledger.entries.findLast(({ order }) => order.kind === "purchase" && order.code === fund.code);
  // The user hasn't entered an amount yet, so this estimate is for 0 yuan. `/trade/confirmPayment`
  // makes the one for the real amount.
  const fee = estimateFee({ fund, amount: 0, payment: "card", oneClickBuy: false }, points);
  const isCashAccount = fund.code === cashFundCode;
  return {
    ...applyOf(fund, call.origin),
    clientInfo: clientInfo(client),
    wuzoPayment: fee,
    riskFlag: isRiskFit,
    riskFlagPrompt: isRiskFit ? "" : "该基金的风险等级高于您的风险承受能力",
    defaultCashFundCode: cashFundCode,
    unreadFileTypes,
    // The cash account can't pay for its own fund.
    userPayments: paymentsOf(trader).filter(({ buyChannel }) => buyChannel !== 1 || !isCashAccount),
    paymentDueDate: `${shortDay(priceDayOf(now()))} 15:00`,
    monetaryArrivalDate: maturity ? arrivalDay(fund, maturity) : confirmDay,
    rollValue: fund.holdingDays ?? 0,
    riskLevel: fund.riskLevel,
    latestInvestDate: latest?.order.at.slice(0, 10) ?? "",
    cashFundCode: isMoneyFund(fund),
  };
}

/** Returns the part of a purchase form's data that is the same for every user. */
function applyOf(fund: Fund, origin: string) {
  // Uses the rates of the first step. A fund without steps gets 0 for both, which shows "0.00%"
  // and also switches off one-click buying and the points discount.
  const [{ rate = 0, discountedRate = 0 } = {}] = purchaseSteps(fund);
  const { perTrade, perDay } = purchaseLimits(fund);
  const { subscribable } = tradeFlags(fund);
  const { priceDay, confirmDay, profitDay } = settlementOf(fund);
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
      ? `认购期内买入，基金成立后（预计${confirmDay}）确认份额`
      : `预计${shortDay(confirmDay)}以${shortDay(priceDay)}净值确认份额，${shortDay(profitDay)}查看收益`,
    unreadFileResult: files,
    useWuzoDiscount: rate > 0,
    rollProduct: files.rollProduct,
    lockupDesc: files.lockupDesc,
  };
}

/**
 * Turns a fraction into a percentage with two decimals: 0.0015 becomes "0.15%".
 */
function percent(fraction: number): string {
  return `${(fraction * 100).toFixed(2)}%`;
}
