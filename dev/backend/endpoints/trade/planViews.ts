import { dayOf, daysBetween, now, shortDay } from "../../calendar";
import { pageOf, Refusal } from "../../endpoint";
import { paymentCard } from "../../trading/banks";
import { riskFits } from "../../trading/clients";
import type { Entry } from "../../trading/ledger";
import { amountText, sum, toUnits } from "../../trading/money";
import { findCard, paymentName, tradeTypeOf } from "../../trading/payments";
import { nextDebitDay } from "../../trading/planDates";
import type { Trader } from "../../trading/trader";
import { type Plan, type PlanTerms, type Purchase, termsOf } from "../../world/Books";

const states = {
  running: { statusCode: "N", status: "进行中" },
  paused: { statusCode: "P", status: "定投已暂停" },
  // A held plan doesn't debit, because its fund is too risky for the investor. The app sees this from `matched`.
  held: { statusCode: "N", status: "进行中" },
  ended: { statusCode: "C", status: "已终止" },
};

export const weekdays = "日一二三四五六";

export function findPlan({ books }: Trader, protocolNo: unknown): Plan {
  const plan = books.plans[String(protocolNo)];
  if (!plan) throw new Refusal("A1350", "没有找到该定投计划");
  return plan;
}

/** Formats a plan's cycle as "每月5日", "每周三" or "每两周周三". */
export function cycleText({ cycle, cycleDay }: Pick<PlanTerms, "cycle" | "cycleDay">): string {
  return cycle === 0 ? `每月${cycleDay}日` : `${cycle === 1 ? "每周" : "每两周周"}${weekdays[cycleDay]}`;
}

/** Returns the fields that the list of plans and a plan's own page have in common. */
export function planView(trader: Trader, plan: Plan) {
  const { client, ledger } = trader;
  const { name, riskLevel } = ledger.fund(plan.code);
  const terms = termsOf(plan);
  const invested = debitEntries(trader, plan).filter(({ state }) => state !== "failed");
  return {
    ...states[terms.state],
    tradeAccountNo: plan.account,
    bankSerial: findCard(trader, plan.account)?.bankSerial,
    capitalMode: "1",
    name,
    code: plan.code,
    shareType: "A",
    protocolNo: plan.protocolNo,
    investedTimes: invested.length,
    totalApplyMoney: sum(invested, ({ order }) => order.amount),
    planName: plan.name,
    aipContent: `${cycleText(terms)}从${payerOf(trader, plan)}转入${amountText(toUnits(terms.amount))}元`,
    tradeType: tradeTypeOf(plan),
    matched: riskFits(client, riskLevel),
  };
}

export function planDetail(trader: Trader, plan: Plan) {
  const terms = termsOf(plan);
  const next = nextDebitDay(plan, now());
  const payer = payerOf(trader, plan);
  const card = findCard(trader, plan.account);
  const { name, riskLevel } = trader.ledger.fund(plan.code);
  return {
    ...planView(trader, plan),
    // The second line says from where to where the money goes.
    aipContent: `${cycleText(terms)}定投${amountText(toUnits(terms.amount))}元\n@${payer} 转入 ${name}`,
    aipDetailRecordsVOList: debitRecords(trader, plan),
    applyMoney: terms.amount,
    bankCardNo: card && paymentCard(card).bankCardNo,
    investedDays: daysBetween(dayOf(plan.terms[0]?.at ?? now()), dayOf(now())),
    investCycle: terms.cycle,
    investCycleValue: String(terms.cycleDay),
    // The app replaces "￥" with the amount.
    nextTradeContent: next ? `${next}将从${payer}转入￥元` : "",
    nextTradeDate: next ?? "",
    fundRiskLevel: riskLevel,
    payType: payer,
  };
}

/** Returns a page of a plan's debits, newest first. */
export function debitRecords(trader: Trader, plan: Plan, pageNum?: string) {
  const entries = debitEntries(trader, plan).reverse();
  return pageOf(entries, { pageNum }).map(({ order, state, reason }) => ({
    aipResult: state === "failed" ? `扣款失败：${reason}` : "扣款成功",
    applicationNo: order.orderNo,
    applyMoney: order.amount,
    tradeDate: dayOf(order.at),
  }));
}

function debitEntries({ ledger }: Trader, { protocolNo }: Plan) {
  return ledger.entries.filter(
    (entry): entry is Entry & { order: Purchase } =>
      entry.order.kind === "purchase" && entry.order.protocolNo === protocolNo,
  );
}

function payerOf(trader: Trader, { account, payment }: Plan): string {
  return paymentName(trader, account, payment);
}

/** Returns the data of the result page that the app opens after adding or changing a plan. */
export function planResult(trader: Trader, plan: Plan) {
  const terms = termsOf(plan);
  const next = nextDebitDay(plan, now());
  const isNew = plan.terms.length === 1;
  return {
    type: 3,
    typeStr: "定投",
    businessFlag: "39",
    businessFlagStr: "定投",
    orderTitle: isNew ? "定投计划设置成功" : "定投计划修改成功",
    orderTitleOrigin: trader.ledger.fund(plan.code).name,
    orderInformation: `${cycleText(terms)}定投${amountText(toUnits(terms.amount))}元`,
    timeLine: {
      eventPoints: [
        { event: isNew ? "计划创建成功" : "计划修改成功", x: terms.at.slice(5, 16), status: "1" },
        { event: isNew ? "首次扣款" : "下次扣款", x: next ? shortDay(next) : "", status: "0" },
      ],
    },
  };
}
