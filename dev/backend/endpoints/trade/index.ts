/*
 * Registers the trade endpoints, one area after the other, on the object that the caller passes
 * in. The endpoints of a new area can be reached only once its function is called here too.
 */
import type { Endpoints } from "../../endpoint";
import { registerDividends } from "./dividends";
import { registerHoldings } from "./holdings";
import { registerOrders } from "./orders";
import { registerPlans } from "./plans";
import { registerProfits } from "./profits";
import { registerPurchases } from "./purchases";
import { registerRedemptions } from "./redemptions";
import { registerRollFunds } from "./rollFunds";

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
