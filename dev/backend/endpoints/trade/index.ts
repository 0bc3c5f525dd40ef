import type { Endpoints } from "../../endpoint";
import { firstBooks } from "../../seed/histories";
import type { Books } from "../../world/Books";
import type { MarketWorld } from "../market";
import type { UserWorld } from "../user";
import { registerDividends } from "./dividends";
import { registerHoldings } from "./holdings";
import { registerOrders } from "./orders";
import { registerPlans } from "./plans";
import { registerProfits } from "./profits";
import { registerPurchases } from "./purchases";
import { registerRedemptions } from "./redemptions";
import { registerRollFunds } from "./rollFunds";

export interface TradeWorld {
  /** By client number. */
  books: Record<string, Books>;
}

export function createTradeWorld({ funds, clients }: MarketWorld & UserWorld): TradeWorld {
  return { books: firstBooks(funds, clients) };
}

export function registerTrade(endpoints: Endpoints): void {
  registerPurchases(endpoints);
  registerRedemptions(endpoints);
  registerOrders(endpoints);
  registerPlans(endpoints);
  registerHoldings(endpoints);
  registerProfits(endpoints);
  registerDividends(endpoints);
  registerRollFunds(endpoints);
}
