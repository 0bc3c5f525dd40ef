import type { Endpoints } from "../endpoint";

// biome-ignore lint/suspicious/noEmptyInterface: filled with the books
export interface TradeWorld {}

export function createTradeWorld(): TradeWorld {
  return {};
}

export function registerTrade(_endpoints: Endpoints): void {}
