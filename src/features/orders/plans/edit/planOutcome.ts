import type { AipChangeResultVO } from "@/api/trade/plans";
import { watchListStore } from "@/api/watch_list";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { showTradeResults } from "@/features/trade";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { NewPlan } from "./planOrder";

/** Leads on from a submitted plan to its result. */
export function finishPlan({ fund, former }: NewPlan, result: AipChangeResultVO, page: PageHandle): void {
  const { applicationNo, protocolNo } = result;
  if (!applicationNo) return;
  showTradeResults([{ orderNo: applicationNo, protocolNo, ...fund }], page, "定投成功");
  watchListStore.add(fund);
  eventBus.fire(new TradeChangedEvent(former ? TradeChange.planChanged : TradeChange.planAdded));
}
