import type { AipChangeResultVO } from "@/api/trade/plans";
import { watchListStore } from "@/api/watch_list";
import { showTradeResults } from "@/features/trade";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { NewPlan } from "./planOrder";

/** Shows the result of a submitted plan, and adds its fund to the watch list. */
export function finishPlan({ fund }: NewPlan, result: AipChangeResultVO, page: PageHandle): void {
  const { applicationNo: orderNo = "", protocolNo } = result;
  showTradeResults([{ orderNo, protocolNo, ...fund }], page, "定投成功");
  watchListStore.add(fund);
}
