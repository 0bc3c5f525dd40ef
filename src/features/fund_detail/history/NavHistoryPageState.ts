/*
 * Loads the daily values of one fund part by part, beginning when the page state is started.
 */
import { MarketApi } from "@/api/market/MarketApi";
import type { NavHistoryPointVO } from "@/api/market/netValues";
import { Lifetime } from "@/core/Lifetime";
import type { PageState } from "@/ui_kit/navigation/usePageState";
import { PagedLoader } from "@/ui_kit/state/PagedLoader";

/**
 * A part with fewer days than this ends the list: after 50 days there may be more, after 49 there
 * are none.
 */
const PAGE_SIZE = 50;

export class NavHistoryPageState implements PageState {
  readonly life = new Lifetime();
  readonly days: PagedLoader<NavHistoryPointVO>;

  constructor(code: string) {
    this.days = new PagedLoader({
      life: this.life,
      load: async (page) => {
        const days = await MarketApi.getNavHistory(code, page);
        return { items: days, isLast: days.length < PAGE_SIZE };
      },
      // Rows with the same stage count as the same day.
      keyOf: ({ stage }) => stage,
      ages: true,
    });
  }

  start(): void {
    this.days.loadMore();
  }
}
