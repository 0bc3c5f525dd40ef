import type { AipChangeResultVO } from "@/api/trade/plans";
import { watchListStore } from "@/api/watch_list";
import { eventBus } from "@/core/EventBus";
import { TradeChange, TradeChangedEvent } from "@/core/events";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushReplacementPage } from "@/ui_kit/navigation/navigation";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { NewPlan } from "./planOrder";

/** Leads on from a submitted plan to its result. Who has left the page stays where he is and is told. */
export function finishPlan({ fund, former }: NewPlan, result: AipChangeResultVO, page: PageHandle): void {
  const { applicationNo, protocolNo } = result;
  if (!applicationNo) return;
  if (page.isOnTop()) pushReplacementPage("TradeResultPage", { orderNo: applicationNo, protocolNo, ...fund });
  else {
    page.close();
    showToast("定投成功");
  }
  watchListStore.add(fund);
  eventBus.fire(new TradeChangedEvent(former ? TradeChange.planChanged : TradeChange.planAdded));
}
