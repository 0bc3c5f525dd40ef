/*
 * Last step of a purchase: stores the payment method, then turns the server's reply into one
 * result entry per paid order number and hands the entries to the result display. If `paidOrders`
 * can't tell what was paid, the list is empty.
 */
import type { TradeSubmitResultVO } from "@/api/trade/submission";
import { watchListStore } from "@/api/watch_list";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { showTradeResults } from "../order/showTradeResults";
import { rememberPayChannel } from "../pay_channels/lastPayChannel";
import type { PurchaseDone } from "./purchaseEntries";
import { type Purchase, paidOrders } from "./purchaseOrder";

/** Remembers the payment method, and shows the result of the purchase. */
export function finishPurchase(
  { fund, amount, payment }: Purchase,
  result: TradeSubmitResultVO,
  page: PageHandle,
  onDone: PurchaseDone | undefined,
): void {
  const { purchaseResultList: parts = [] } = result;
  const isMerged = parts.length > 0;
  rememberPayChannel(payment);
  if (isMerged) watchListStore.add(fund);
  // Spread into every entry, so each paid part carries the amount of the whole purchase and all
  // parts, including refused ones. A single order gets neither field.
  const merged = isMerged ? { buyAmount: amount.toNumber(), mergedPayResults: parts } : {};
  showTradeResults(
    (paidOrders(result) ?? []).map((orderNo) => ({ orderNo, onDone, ...merged })),
    page,
    "买入成功",
  );
}
