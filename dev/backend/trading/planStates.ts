import { fundOf } from "../endpoints/market";
import { type Plan, type PlanTerms, termsOf } from "../world/Books";
import type { World } from "../world/World";
import type { Client } from "./clients";
import { riskFits } from "./risk";
import { now } from "./settlement";
import { booksOf } from "./trader";

export function setState(plan: Plan, state: PlanTerms["state"]): void {
  plan.terms.push({ ...termsOf(plan), at: now(), state });
}

export function isCareful({ risk }: Client): boolean {
  return risk?.ability === "01";
}

/** After a risk assessment: the plans of a careful investor wait while their funds are too risky for him. */
export function followRiskType(world: World, client: Client): void {
  for (const plan of Object.values(booksOf(world, client).plans)) {
    const { state } = termsOf(plan);
    const isTooRisky = isCareful(client) && !riskFits(client, fundOf(world, plan.code).riskLevel);
    if (state === "running" && isTooRisky) setState(plan, "held");
    if (state === "held" && !isTooRisky) setState(plan, "running");
  }
}
