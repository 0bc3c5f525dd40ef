import { batchPurchaseApi } from "./batchPurchase";
import { dividendsApi } from "./dividends";
import { documentsApi } from "./documents";
import { holdingsApi } from "./holdings";
import { ordersApi } from "./orders";
import { plansApi } from "./plans";
import { profitsApi } from "./profits";
import { purchaseApi } from "./purchase";
import { redemptionApi } from "./redemption";

/**
 * Buying, selling and converting funds, investment plans, orders, holdings and profits. Each operation completes with
 * its record or rejects with an `ApiError`.
 */
export const TradeApi = {
  ...purchaseApi,
  ...batchPurchaseApi,
  ...redemptionApi,
  ...documentsApi,
  ...ordersApi,
  ...plansApi,
  ...holdingsApi,
  ...profitsApi,
  ...dividendsApi,
};
