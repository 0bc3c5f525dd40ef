import type { TradeSubmitResultVO } from "@/api/trade/submission";
import { watchListStore } from "@/api/watch_list";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { ReplyCode } from "@/core/net/envelope";
import { isNotEmptyString } from "@/core/text";
import { showToast } from "@/ui_kit/dialog/toast";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { showTradeResults } from "../common/showTradeResults";
import { rememberPayChannel } from "../pay_channels/lastPayChannel";
import type { PurchaseDone } from "../routes";
import type { Purchase } from "./purchaseOrder";

/** Leads on from a submitted purchase to its result, or tells what went wrong. */
export function finishPurchase(
  { fund, amount, payment }: Purchase,
  { orderNo, purchaseResultList: parts = [] }: TradeSubmitResultVO,
  page: PageHandle,
  onDone: PurchaseDone | undefined,
): void {
  const isMerged = parts.length > 0;
  const paid = parts.filter(({ code }) => code === ReplyCode.success);
  const orders = (isMerged ? paid.map(({ data }) => data?.orderNo) : [orderNo]).filter(isNotEmptyString);
  if (orders.length === 0) {
    const refusal = isMerged && paid.length === 0 ? parts[0]?.msg : undefined;
    showToast(refusal || "获取订单编号异常,请稍后重试");
    return;
  }

  rememberPayChannel(payment);
  if (isMerged) watchListStore.add(fund);
  for (const _ of orders) eventBus.fire(new TradeChangedEvent(TradeChange.purchased));
  const merged = isMerged ? { buyAmount: amount.toNumber(), mergedPayResults: parts } : {};
  showTradeResults(
    orders.map((order) => ({ orderNo: order, onDone, ...merged })),
    page,
    "买入成功",
  );
}
