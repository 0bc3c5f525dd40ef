/*
 * Searches the funds once for a given keyword and offers the result as a `PagedLoader`, which
 * `start` sets going.
 */
import { MarketApi } from "@/api/market/MarketApi";
import type { SearchProductItemVO } from "@/api/market/search";
import { Lifetime } from "@/core/Lifetime";
import { toastRequestFailure } from "@/ui_kit/dialog/alerts";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { PagedLoader } from "@/ui_kit/state/PagedLoader";

const MOST_FUNDS = 100;

export class SearchMoreResultsPageState implements PageState {
  readonly life = new Lifetime();
  readonly funds: PagedLoader<SearchProductItemVO>;

  constructor(keyword: string) {
    this.funds = new PagedLoader({
      life: this.life,
      load: async () => {
        // A reply without `productItems` counts as an empty list.
        const { productItems = [] } = await MarketApi.searchFunds(keyword, { pageSize: MOST_FUNDS });
        // One request brings everything that this page lists, so its result is declared the last
        // page.
        return { items: productItems, isLast: true };
      },
      onFailed: toastRequestFailure,
    });
  }

  start(): void {
    this.funds.loadMore();
  }
}
