import type { SearchProductItemVO } from "@/api/market/search";
import { searchHistoryStore } from "@/core/store/SearchHistoryStore";
import { pushPage } from "@/ui_kit/navigation/navigation";

/** Opens the page of a found fund, and adds the fund to the recently visited ones. */
export function openFoundFund(fund: SearchProductItemVO): void {
  searchHistoryStore.save(fund);
  pushPage("FundDetailPage", { code: fund.code ?? "", name: fund.name ?? "" });
}
