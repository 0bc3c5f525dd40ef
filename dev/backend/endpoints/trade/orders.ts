/*
 * Lists a trader's orders, shows one in detail or as the result of a trade, and cancels it. The
 * replies are built from `orderViews`, which presents the stored orders as the investor sees them,
 * while only a cancellation changes a stored order. `findOrder` searches the trader's own views,
 * so an unknown number ends in a refusal. `shared` gives the detail page and the result page the
 * same basis.
 */
import { now } from "../../calendar";
import { type Endpoints, pageOf, Refusal } from "../../endpoint";
import { checkTradePassword } from "../../trading/clients";
import { amountText, toAmount, toUnits } from "../../trading/money";
import { type OrderView, orderViews, timeLine } from "../../trading/orderViews";
import { cardName, cardOf, tradeTypeOf } from "../../trading/payments";
import { priceDayOf } from "../../trading/settlement";
import { type Trader, traderOf } from "../../trading/trader";
import { agencies } from "../../world/Books";
import { findPlan, planResult } from "./planViews";

export function registerOrders({ get, post }: Endpoints): void {
  get("/trade/orderList", (call) => {
    const trader = traderOf(call);
    const { fundCode, salerType } = call.params;
    // Any other value, also a missing one, asks for the direct orders.
    const isOfAgency = salerType === "2";
    // `in` binds more tightly than `===`, so the last condition compares "is an agency's account"
    // with `isOfAgency`.
    const orders = orderViews(trader).filter(
      ({ code, account }) => (!fundCode || code === fundCode) && account in agencies === isOfAgency,
    );
    return { orderList: pageOf(orders, call.params, 50).map((order) => listed(trader, order)) };
  });

  get("/trade/orderDetail", (call) => {
    const trader = traderOf(call);
    const order = findOrder(trader, call.params.orderNo);
    // An order that doesn't belong to a plan finds none here, and its `aipType` stays undefined.
    const plan = trader.books.plans[order.protocolNo ?? ""];
    // The title drops 交易 from the state: a type named 买入 in the state 交易成功 becomes 买入成功.
    return {
      ...shared(trader, order),
      orderTitle: `${order.typeName}${order.state.replace("交易", "")}`,
      orderSubTitle: order.refund ?? "",
      aipType: plan && tradeTypeOf(plan),
      protocolNo: order.protocolNo ?? "",
      code: order.code,
      name: trader.ledger.fund(order.code).name,
      revocable: order.isRevocable,
      amount: order.amount,
      amountExt: order.unit,
      orderInfoMap: order.lines.map(([title, value]) => ({ title, value })),
      orderInfoMapExt: order.settlement.map(([title, value]) => ({ title, value })),
    };
  });

  get("/trade/tradeResult", (call) => {
    const trader = traderOf(call);
    const { orderNo, protocolNo, tradeExt } = call.params;
    const jumpInfo = [
      {
        title: "邀请好友一起投资，赢沐可奖励",
        link: `${call.origin}/sites/activity/retail-wuzo-h5/#/index`,
        type: "invite",
      },
    ];
    // A new plan has a result page too. Its number takes precedence, so the order isn't looked up
    // and can't be refused as unknown.
    if (protocolNo) return { ...planResult(trader, findPlan(trader, protocolNo)), orderNo, jumpInfo };
    const order = findOrder(trader, orderNo);
    // `tradeExt` is JSON text. An `applyAmount` of 1000 in it is shown as 1,000.00 in place of the
    // order's own amount.
    const amount = tradeExt ? amountText(toUnits(JSON.parse(tradeExt).applyAmount)) : order.amount;
    const { name } = trader.ledger.fund(order.code);
    // The plain fund name has to stand before `...shared`, because a conversion replaces it there
    // with name and code.
    return {
      orderTitleOrigin: name,
      ...shared(trader, order),
      orderTitle: resultTitle(order),
      orderInformation: `${amount}${order.unit}`,
      jumpInfo,
    };
  });

  post("/trade/cancel", (call) => {
    const trader = traderOf(call);
    const { orderNo, tradePasswd } = call.body;
    checkTradePassword(trader.client, tradePasswd);
    // The stored order is needed for the change, and its view tells whether it can still be
    // revoked. An unknown number is refused here with A1341, before `findOrder` could answer with
    // A1340.
    const order = trader.books.orders[String(orderNo)];
    if (!order || !findOrder(trader, orderNo).isRevocable) throw new Refusal("A1341", "该订单已不可撤销");
    // The order stays in the books and only gets the time of its cancellation.
    order.cancelledAt = now();
    if (order.kind === "purchase") {
      const { membership } = call.user;
      // Gives back the points that were spent on the purchase. An order without points adds 0.
      membership.points = toAmount(toUnits(membership.points) + toUnits(order.pointsUsed ?? 0));
    }
    return { orderNo };
  });
}

/** Returns the title of the result page. Only a quick withdrawal (快速取现) succeeds at once. */
function resultTitle({ state, typeName }: OrderView): string {
  // Such an order still waits for the investor's money, so its title asks for the transfer instead
  // of just confirming the request.
  if (state === "待汇款") return "申请已受理，请尽快汇款";
  return state === "交易成功" ? `${typeName}成功` : `${typeName}申请已受理`;
}

function findOrder(trader: Trader, orderNo: unknown): OrderView {
  const order = orderViews(trader).find((candidate) => candidate.orderNo === orderNo);
  if (!order) throw new Refusal("A1340", "没有找到该订单");
  return order;
}

function listed({ ledger }: Trader, order: OrderView) {
  // The target fields are filled only for an order with a target fund. The name is looked up only
  // then, since there is no code to look up otherwise.
  return {
    orderNo: order.orderNo,
    amount: `${order.amount}${order.unit}`,
    code: order.code,
    confirmFlag: order.confirmFlag,
    inProcess: order.confirmFlag === 1 || order.confirmFlag === 5,
    name: ledger.fund(order.code).name,
    state: order.state,
    tradeDate: order.at,
    type: order.type,
    typeStr: order.typeName,
    targetFundCode: order.targetCode,
    targetFundName: order.targetCode && ledger.fund(order.targetCode).name,
  };
}

/** Returns the fields that an order's detail page and its result page have in common. */
function shared(trader: Trader, order: OrderView) {
  const { ledger } = trader;
  // Spreading undefined or false adds nothing, so orders without a target fund or an open
  // remittance don't have those fields.
  return {
    orderNo: order.orderNo,
    type: order.type,
    typeStr: order.typeName,
    businessFlag: order.businessFlag,
    businessFlagStr: order.typeName,
    timeLine: timeLine(order.steps),
    infoTitle: "交易说明",
    infoContent: "交易日15:00前提交的申请按当日净值确认，15:00后或非交易日提交的申请按下一交易日净值确认。",
    ...(order.targetCode && {
      orderTitleOrigin: titleOf(ledger.fund(order.code)),
      orderTitleTarget: titleOf(ledger.fund(order.targetCode)),
    }),
    ...(order.state === "待汇款" && remittance(trader, order)),
  };
}

function titleOf({ name, code }: { name: string; code: string }): string {
  return `${name}(${code})`;
}

function remittance(trader: Trader, { account, amount }: OrderView) {
  // Taken from the order's own account, so the text names the card that the money has to come
  // from.
  const card = cardName(cardOf(trader, account));
  return {
    remitTitle: "汇款信息",
    remitInfo: `请使用${card}向以下账户汇款${amount}元，并于${priceDayOf(now())} 15:00前到账。`,
    remitCard: card,
    remitAccountName: "岚石基金管理有限公司直销专户",
    remitAccountNumber: "6200 0200 0088 6600 018",
    remitAccountBank: "江海银行滨江支行",
  };
}
