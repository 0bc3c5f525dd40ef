import type { AipChangeResultVO } from "@/api/trade/plans";
import { watchListStore } from "@/api/watch_list";
import { showTradeResults } from "@/features/trade";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import type { NewPlan } from "./planOrder";

/** Leads on from a submitted plan to its result. */
export function finishPlan({ fund }: NewPlan, result: AipChangeResultVO, page: PageHandle): void {
  const { applicationNo: orderNo = "", protocolNo } = result;
  showTradeResults([{ orderNo, protocolNo, ...fund }], page, "定投成功");
  watchListStore.add(fund);
}
