import { type Endpoints, Refusal } from "../endpoint";
import { createFunds, type Fund } from "./funds";

export interface MarketWorld {
  /** By fund code. */
  funds: Record<string, Fund>;
}

export function createMarketWorld(): MarketWorld {
  return { funds: createFunds() };
}

/** The fund of this code. Asking for one that isn't there refuses the request. */
export function fundOf(world: MarketWorld, code: unknown): Fund {
  const fund = world.funds[String(code)];
  if (!fund) throw new Refusal("A0400", "没有找到这只基金");
  return fund;
}

export function registerMarket(_endpoints: Endpoints): void {}
