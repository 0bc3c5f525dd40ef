import { addDays, addMonths, type Day, dayOf, type Time, tradingDayFrom } from "../calendar";
import type { Plan, PlanTerms, Purchase } from "../world/Books";
import type { Lot } from "./Position";

/** Plans debit at this time of a trading day. */
const DEBIT_TIME = "09:30:00";

type Cycle = Pick<PlanTerms, "cycle" | "cycleDay">;

/** Returns the day of the first debit after `start`. */
export function firstDebitDay(cycle: Cycle, start: Day): Day {
  return debitDays(cycle, start).next().value;
}

/** Yields the debit days of a cycle. If the exchanges are closed, a debit waits for the next trading day. */
function* debitDays({ cycle, cycleDay }: Cycle, start: Day): Generator<Day, never> {
  let latest = start;
  for (let count = 0; ; count++) {
    const day = cycle === 0 ? dayInMonths(start, cycleDay, count) : dayInWeeks(start, cycleDay, count * cycle);
    const openDay = tradingDayFrom(day);
    // After a long holiday, two debits may be due on the same day. Only one of them is made.
    if (openDay > latest) yield openDay;
    latest = openDay;
  }
}

/** Returns the first `dayOfMonth` after `start`, moved on by `months`. In a shorter month, returns the last day. */
function dayInMonths(start: Day, dayOfMonth: number, months: number): Day {
  const [year = "", month = ""] = start.split("-");
  const inThisYear = (count: number) => addMonths(`${year}-01-${String(dayOfMonth).padStart(2, "0")}`, count);
  const isOver = inThisYear(Number(month) - 1) <= start;
  return inThisYear(Number(month) - 1 + (isOver ? 1 : 0) + months);
}

/** Returns the first `weekday` (0 for Sunday) after `start`, moved on by `weeks`. */
function dayInWeeks(start: Day, weekday: number, weeks: number): Day {
  const days = (weekday - new Date(start).getUTCDay() + 7) % 7;
  return addDays(start, (days || 7) + weeks * 7);
}

/** Returns the purchases that a plan has made up to a time. */
export function debitsOf(plan: Plan, feeRate: number, until: Time): Purchase[] {
  const { protocolNo, code, account, payment } = plan;
  return plan.terms.flatMap((terms, index) => {
    const end = plan.terms[index + 1]?.at ?? until;
    const debits: Purchase[] = [];
    if (terms.state !== "running") return debits;
    for (const day of debitDays(terms, dayOf(terms.at))) {
      const at = `${day} ${DEBIT_TIME}`;
      if (at > end || at > until) return debits;
      const orderNo = `${protocolNo}${day.replaceAll("-", "")}`;
      debits.push({ kind: "purchase", orderNo, at, code, account, amount: terms.amount, payment, feeRate, protocolNo });
    }
    return debits;
  });
}

export function isBoughtBy({ protocolNo }: Plan, { orderNo }: Lot): boolean {
  return orderNo.startsWith(protocolNo);
}

/** Returns the day of a plan's next debit. `undefined` unless the plan is running. */
export function nextDebitDay(plan: Plan, after: Time): Day | undefined {
  const terms = plan.terms.at(-1);
  if (terms?.state !== "running") return undefined;
  for (const day of debitDays(terms, dayOf(terms.at))) {
    if (`${day} ${DEBIT_TIME}` > after) return day;
  }
  return undefined;
}
