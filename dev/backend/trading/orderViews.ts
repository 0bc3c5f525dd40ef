/*
 * Turns a trader's ledger into the records that the app lists: each order and each dividend
 * becomes one `OrderView` with finished display text. The ledger has already decided states, days
 * and amounts, so the code here only reads them and compares days with the present. Progress is
 * kept as steps, which `timeLine` formats for the screen. `isInUse` reads the same steps to find
 * unfinished business on an account, so a change to when a step counts as reached also changes
 * that answer.
 */
import { byTime, type Day, nextTradingDay, now, shortDay, type Time, today } from "../calendar";
import { agencies, currentPlans, type Order } from "../world/Books";
import type { DividendEntry, Entry, OrderState } from "./ledger";
import { amountText, toUnits } from "./money";
import { paymentName } from "./payments";
import { arrivalDay, dividendPaidOn, priceDayOf } from "./settlement";
import type { Trader } from "./trader";

/** An order or a dividend, as the transaction records show it. */
export interface OrderView {
  orderNo: string;
  at: Time;
  code: string;
  account: string;
  /** 0 purchase, 1 sale, 2 conversion, 3 debit of a plan, 4 dividend. */
  type: number;
  typeName: string;
  businessFlag: string;
  amount: string;
  /**
   * Yuan for purchases and dividends, shares for sales and conversions.
   */
  unit: "元" | "份";
  state: string;
  /** Says where the money of a cancelled purchase goes. */
  refund?: string;
  /** 1 accepted, 2 confirmed, 3 cancelled, 4 failed, 5 waiting for a remittance. */
  confirmFlag: number;
  steps: Step[];
  lines: Line[];
  /** The lines that are added once the order is confirmed. */
  settlement: Line[];
  targetCode?: string;
  protocolNo?: string;
  isRevocable: boolean;
}

type Line = [title: string, value: string];

/** A step of an order's progress, on a day or at a time. */
interface Step {
  event: string;
  at: Day | Time;
  isReached: boolean;
}

const states: Record<OrderState, [text: string, confirmFlag: number]> = {
  unpaid: ["待汇款", 5],
  accepted: ["待确认", 1],
  confirmed: ["交易成功", 2],
  cancelled: ["已撤单", 3],
  failed: ["交易失败", 4],
};

/** Returns all orders and dividends, the newest first. */
export function orderViews(trader: Trader): OrderView[] {
  // A dividend carries the time 20:00:00, so it is listed above an order made at 14:00 on the same
  // day.
  const orders = trader.ledger.entries.map((entry) => orderView(trader, entry));
  const dividends = trader.ledger.dividends.map(dividendView);
  return [...orders, ...dividends].sort(byTime).reverse();
}

function orderView(trader: Trader, entry: Entry): OrderView {
  const { order, state } = entry;
  const { orderNo, at, code, account } = order;
  const [stateText, confirmFlag] = states[state];
  const isPurchase = order.kind === "purchase";
  // Sales and conversions have no payment method. Passing "card" gives the bare card name, without
  // a prefix for the cash account or a remittance.
  const payer = paymentName(trader, account, isPurchase ? order.payment : "card");
  // Spreading `false` adds no key, so `refund` and `targetCode` are absent where they don't apply.
  // A cancelled purchase that has a `paidAt` gets no refund text.
  return {
    orderNo,
    at,
    code,
    account,
    ...kindOf(trader, order),
    amount: amountText(toUnits(isPurchase ? order.amount : order.shares)),
    unit: isPurchase ? "元" : "份",
    state: stateText,
    ...(isPurchase && state === "cancelled" && !order.paidAt && { refund: `资金将原路退回${payer}` }),
    confirmFlag,
    steps: stepsOf(trader, entry),
    lines: [
      ...(order.kind === "conversion" ? ([["转换份额", `${amountText(toUnits(order.shares))}份`]] as Line[]) : []),
      [isPurchase ? "付款方式" : "交易账户", payer],
      ["申请时间", at],
      ["订单编号", orderNo],
      ...(entry.reason ? ([["失败原因", entry.reason]] as Line[]) : []),
    ],
    settlement: settlementOf(entry),
    ...(order.kind === "conversion" && { targetCode: order.targetCode }),
    ...(isPurchase && { protocolNo: order.protocolNo }),
    isRevocable: isRevocable(entry),
  };
}

/** An order can be cancelled until the exchanges next close, unless a plan or an agency has made it. */
function isRevocable({ order, state }: Entry): boolean {
  const isOpen = state === "accepted" || state === "unpaid";
  const isOfPlan = order.kind === "purchase" && order.protocolNo !== undefined;
  // The limit is based on `order.at`, not on the entry's `priceDay`: for an unpaid remittance the
  // ledger derives that day from the current time, so the limit would keep moving. Times are
  // compared as text. On the price day, 14:59:59 is still in time and 15:00:00 is too late.
  return isOpen && !isOfPlan && !(order.account in agencies) && now() < `${priceDayOf(order.at)} 15:00:00`;
}

function kindOf({ ledger }: Trader, order: Order): Pick<OrderView, "type" | "typeName" | "businessFlag"> {
  if (order.kind === "redemption") return { type: 1, typeName: "卖出", businessFlag: "24" };
  if (order.kind === "conversion") return { type: 2, typeName: "转换", businessFlag: "36" };
  if (order.protocolNo) return { type: 3, typeName: "定投", businessFlag: "39" };
  // A purchase made before the fund was established is a subscription.
  const isSubscription = ledger.fund(order.code).establishedOn > order.at;
  return isSubscription
    ? { type: 0, typeName: "认购", businessFlag: "20" }
    : { type: 0, typeName: "买入", businessFlag: "22" };
}

function stepsOf({ ledger }: Trader, { order, state, priceDay, confirmDay }: Entry): Step[] {
  const submitted = { event: "提交申请", at: order.at, isReached: true };
  // Later steps show their planned day from the start, but count as reached only once the order is
  // confirmed and that day has come.
  const step = (event: string, at: Day) => ({ event, at, isReached: state === "confirmed" && at <= today() });
  if (state === "cancelled") return [submitted, { event: "撤单成功", at: order.cancelledAt ?? "", isReached: true }];
  // The entry records no time of failure, so the time of the order stands in. As both steps are
  // reached, a failed order doesn't keep an account in use.
  if (state === "failed") return [submitted, { event: "交易失败", at: order.at, isReached: true }];
  if (order.kind !== "redemption") {
    return [submitted, step("确认份额", confirmDay), step("查看收益", nextTradingDay(confirmDay))];
  }
  if (order.quick) return [submitted, step("资金到账", confirmDay)];
  // Money for the cash account arrives on the confirmation day, the same day that the ledger gives
  // to the arrival.
  const paidOn = order.toCashAccount ? confirmDay : arrivalDay(ledger.fund(order.code), priceDay);
  return [submitted, step("确认金额", confirmDay), step(order.toCashAccount ? "转入泉钱袋" : "资金到账", paidOn)];
}

function settlementOf({ order, state, confirmDay, shares = 0, amount = 0, fee = 0, nav = 1, targetShares }: Entry) {
  if (state !== "confirmed") return [];
  const lines: Line[] = [
    ["确认日期", confirmDay],
    ["确认份额", `${amountText(shares)}份`],
    ["确认净值", nav.toFixed(4)],
    ["手续费", `${amountText(fee)}元`],
  ];
  // `amount` still includes the fee: a sale worth 1,000.00 with a fee of 5.00 shows 995.00.
  if (order.kind === "redemption") lines.push(["到账金额", `${amountText(amount - fee)}元`]);
  if (targetShares !== undefined) lines.push(["转入份额", `${amountText(targetShares)}份`]);
  return lines;
}

function dividendView({ code, account, day, amount, type }: DividendEntry): OrderView {
  const at = `${day} 20:00:00`;
  // Built from day, fund and account, so the number stays the same each time the ledger is
  // replayed.
  const orderNo = `${day.replaceAll("-", "")}${code}${account}`;
  const isCash = type === 1;
  const typeName = isCash ? "现金分红" : "红利再投资";
  const paidOn = isCash ? dividendPaidOn(day) : day;
  const isPaid = paidOn <= today();
  return {
    orderNo,
    at,
    code,
    account,
    type: 4,
    typeName,
    businessFlag: "43",
    amount: amountText(amount),
    unit: "元",
    state: isCash ? (isPaid ? "已发放" : "待发放") : "已转为份额",
    confirmFlag: isPaid ? 2 : 1,
    steps: [
      { event: "除息", at: day, isReached: true },
      { event: isCash ? "红利发放" : "转为份额", at: paidOn, isReached: isPaid },
    ],
    lines: [["除息日", day], ...(isCash ? ([["红利发放日", paidOn]] as Line[]) : []), ["订单编号", orderNo]],
    settlement: [],
    isRevocable: false,
  };
}

/** Whether a card's account still has shares, unfinished orders or plans. */
export function isInUse(trader: Trader, account: string): boolean {
  const { ledger, books } = trader;
  // A sale that is confirmed but not yet paid out still has an unreached step, as does a cash
  // dividend before its payment day, so both keep the account in use even when no shares are left.
  return (
    ledger.allPositions().some((position) => position.account === account && position.shares > 0) ||
    orderViews(trader).some((order) => order.account === account && order.steps.some(({ isReached }) => !isReached)) ||
    currentPlans(books).some((plan) => plan.account === account)
  );
}

/**
 * A day has ten characters and a time has more, so the length tells them apart. For a time, the
 * slice drops the year and the seconds.
 */
export function timeLine(steps: Step[]) {
  return {
    eventPoints: steps.map(({ event, at, isReached }) => ({
      event,
      x: at.length > 10 ? at.slice(5, 16) : shortDay(at),
      status: isReached ? "1" : "0",
    })),
  };
}
