/*
 * Serves the requests about regular investment plans: listing them, showing one, creating one,
 * changing its terms and switching its state. A plan keeps a list of terms, and the ones that
 * count now are read through `termsOf`. Creating and changing are keyed by the request's serial
 * number, which is stored in the terms so that a repeated request can be recognised. State changes
 * from both status endpoints meet in `changeState`. What the app displays is built in planViews.
 */
import { dayOf, now } from "../../calendar";
import { type Call, type Endpoints, Refusal } from "../../endpoint";
import { fundOf, tradeFlags } from "../../funds/funds";
import { authorise } from "../../trading/authorise";
import { refuseAmount } from "../../trading/buying";
import { checkTradePassword, isCareful } from "../../trading/clients";
import { cardOf, moneyAccountOf, paymentOf } from "../../trading/payments";
import { firstDebitDay } from "../../trading/planDates";
import { setState } from "../../trading/planStates";
import { type Trader, traderOf } from "../../trading/trader";
import { type Plan, type PlanTerms, termsOf } from "../../world/Books";
import { cycleText, debitRecords, findPlan, planDetail, planView, weekdays } from "./planViews";
import { answerOnce } from "./submissions";

export function registerPlans({ get, post }: Endpoints): void {
  get("/aip/aipList", (call) => {
    const trader = traderOf(call);
    // Type "1" asks for ended plans. Any other value, or none, gives the plans that haven't ended,
    // and without a code the plans of all funds are listed. Keys like "P…" keep the order in which
    // they were added, so the final reverse puts the newest plan first.
    const { code, type } = call.params;
    // Plans that save for a goal are left out, because web pages show them.
    return Object.values(trader.books.plans)
      .filter((plan) => !plan.goal && (!code || plan.code === code))
      .filter((plan) => (termsOf(plan).state === "ended") === (type === "1"))
      .map((plan) => planView(trader, plan))
      .reverse();
  });

  get("/aip/aipDetail", (call) => {
    const trader = traderOf(call);
    return planDetail(trader, findPlan(trader, call.params.protocolNo));
  });

  get("/aip/aipDetailRecords", (call) => {
    const trader = traderOf(call);
    return debitRecords(trader, findPlan(trader, call.params.protocolNo), call.params.pageNum);
  });

  get("/aip/firstDeductionDate", ({ params }) => {
    const cycle = { cycle: Number(params.investCycle), cycleDay: Number(params.investCycleValue) };
    const day = firstDebitDay(cycle, dayOf(now()));
    // A date-only string is parsed as UTC, so reading the weekday in UTC too keeps the server's
    // time zone from shifting it. `weekdays` starts with Sunday like getUTCDay: a Wednesday gives
    // 3, and `weekdays[3]` is "三".
    const weekday = weekdays[new Date(day).getUTCDay()];
    return { firstDeductContent: `${cycleText(cycle)}定投，首次扣款日为${day}(周${weekday})`, firstDeductDate: day };
  });

  post("/aip/addAip", (call) => {
    const trader = traderOf(call);
    const { body, world } = call;
    const { plans } = trader.books;
    // A repeated request doesn't know the number of the plan it created, so all of the user's
    // plans are searched for its serial number.
    const earlier = Object.values(plans).find((plan) => hasTermsOf(call, plan));
    const plan = answerOnce(call, body.readappno, earlier, () => {
      const payment = paymentOf(body.buyChannel);
      if (payment === "remittance") throw new Refusal("A1320", "定投暂不支持汇款支付");
      return {
        protocolNo: `P${trader.client.clientNo}${String(Object.keys(plans).length + 1).padStart(4, "0")}`,
        code: fundOf(world, body.code).code,
        account: cardOf(trader, body.tradeAccountNo).tradeAccountNo,
        payment,
        name: String(body.planName),
        terms: [newTerms(call, trader, payment)],
      };
    });
    // Reached only if no check has refused the request. For a repeated request this stores the
    // same plan under its own key again. The number comes from the count of plans, so the third
    // one ends in 0003. Ended plans must therefore stay in the record, or a new plan could take a
    // number that is in use.
    plans[plan.protocolNo] = plan;
    return changeResult(plan);
  });

  post("/aip/modifyAip", (call) => {
    const trader = traderOf(call);
    const { body } = call;
    const plan = findPlan(trader, body.protocolNo);
    // `false` is turned into undefined, which stands for "no earlier answer". The callback's
    // `true` only marks the change as done, because the plan itself is changed in place.
    answerOnce(call, body.readappno, hasTermsOf(call, plan) || undefined, () => {
      refuseEnded(plan);
      const { tradeAccountNo } = cardOf(trader, plan.account);
      if (body.moneyAccount !== moneyAccountOf(tradeAccountNo)) throw new Refusal("A1322", "资金账户有误");
      // `newTerms` gives "running", so the current state is put over it: changing the amount of a
      // paused plan leaves it paused. The terms are appended, not replaced, which keeps the older
      // serial numbers findable.
      plan.terms.push({ ...newTerms(call, trader, plan.payment), state: termsOf(plan).state });
      // The name belongs to the plan and not to its terms. It is set last, so that a refusal in
      // `newTerms` leaves the plan untouched.
      plan.name = String(body.planName);
      return true;
    });
    return changeResult(plan);
  });

  post("/aip/modifyAipStatus", (call) => {
    const trader = traderOf(call);
    checkTradePassword(trader.client, call.body.tradePasswd);
    const plan = findPlan(trader, call.body.protocolNo);
    // The status is an index: 0 pauses, 1 resumes and 2 ends the plan. A value such as 3 or a
    // missing status finds nothing and is refused below.
    const state = (["paused", "running", "ended"] as const)[Number(call.body.aipStatus)];
    if (!state) throw new Refusal("A1355", "不支持的定投状态");
    // The result isn't used. The call is here for its refusal when the account has no usable card.
    // Pausing and ending skip it, so they still work then.
    if (state === "running") cardOf(trader, plan.account);
    return changeState(plan, state);
  });

  // Ends a plan without the trade password. Only investors of the lowest risk type may do this.
  post("/aip/modifyStatus", (call) => {
    const trader = traderOf(call);
    if (!isCareful(trader.client)) throw new Refusal("A1352", "请输入交易密码");
    return changeState(findPlan(trader, call.body.protocolNo), "ended");
  });
}

/** Whether a request with this serial number has already created or changed the plan. */
function hasTermsOf({ body }: Call, { terms }: Plan): boolean {
  // Looks through all terms and not just the latest, so a late repeat of an older change is
  // recognised too.
  return terms.some(({ serialNumber }) => serialNumber === String(body.readappno));
}

/**
 * Checks a request to create or change a plan and returns its terms without storing them. Callers
 * can therefore run it before they touch the plan.
 */
function newTerms(call: Call, trader: Trader, payment: Plan["payment"]): PlanTerms {
  const { body, world } = call;
  const fund = fundOf(world, body.code);
  const amount = Number(body.amount);
  const cycle = { cycle: Number(body.investCycle), cycleDay: Number(body.investCycleValue) };
  if (!tradeFlags(fund).investPlanable) throw new Refusal("A1302", "该基金暂不支持定投");
  authorise(call, trader.client, { ...body, amount });
  refuseAmount(trader, { fund, amount, payment });
  // If the form was opened on an earlier day, its first debit day may be out of date.
  if (body.firstInvestDate !== firstDebitDay(cycle, dayOf(now()))) throw new Refusal("A1353", "首次扣款日已变更");
  return { at: now(), serialNumber: String(body.readappno), state: "running", amount, ...cycle };
}

/**
 * The refusal comes first, which makes "ended" final: an ended plan can't be resumed or paused.
 */
function changeState(plan: Plan, state: PlanTerms["state"]) {
  refuseEnded(plan);
  setState(plan, state);
  return changeResult(plan);
}

function refuseEnded(plan: Plan): void {
  if (termsOf(plan).state === "ended") throw new Refusal("A1351", "该定投计划已终止");
}

/**
 * Has to run after the change, because the number counts the terms: a plan with three sets of
 * terms answers with a number ending in "-3".
 */
function changeResult(plan: Plan) {
  const { protocolNo, code, terms } = plan;
  return {
    applicationNo: `${protocolNo}-${terms.length}`,
    code,
    orderDateTime: termsOf(plan).at,
    protocolNo,
    "2fa": false,
  };
}
