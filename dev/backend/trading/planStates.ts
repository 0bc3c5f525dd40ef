import { now } from "../calendar";
import { fundOf } from "../funds/funds";
import { currentPlans, type Plan, type PlanTerms, termsOf } from "../world/Books";
import type { Client } from "../world/Client";
import type { World } from "../world/World";
import { isCareful, riskFits } from "./clients";
import { booksOf } from "./trader";

export function setState(plan: Plan, state: PlanTerms["state"]): void {
  plan.terms.push({ ...termsOf(plan), at: now(), state });
}

/** Whether a plan that hasn't ended buys a fund that is too risky for the client. */
export function hasBoldPlan(world: World, client: Client): boolean {
  return currentPlans(booksOf(world, client)).some(({ code }) => !riskFits(client, fundOf(world, code).riskLevel));
}

/** Called after a risk test. While the client has the lowest risk type, running plans with riskier funds are "held". */
export function followRiskType(world: World, client: Client): void {
  for (const plan of Object.values(booksOf(world, client).plans)) {
    const { state } = termsOf(plan);
    const isTooRisky = isCareful(client) && !riskFits(client, fundOf(world, plan.code).riskLevel);
    if (state === "running" && isTooRisky) setState(plan, "held");
    if (state === "held" && !isTooRisky) setState(plan, "running");
  }
}
