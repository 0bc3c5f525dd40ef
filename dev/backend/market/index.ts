import type { Endpoints } from "../endpoint";

export interface MarketWorld {
  /** By fund code. */
  funds: Record<string, unknown>;
}

export function createMarketWorld(): MarketWorld {
  return { funds: {} };
}

export function registerMarket(_endpoints: Endpoints): void {}
