import type { SearchProductItemVO } from "@/api/market/search";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** The fund is among those visited last from now on. */
export function openFoundFund(fund: SearchProductItemVO): void {
  searchHistoryStore.save(fund);
  pushPage("FundDetailPage", { code: fund.code ?? "", name: fund.name ?? "" });
}
