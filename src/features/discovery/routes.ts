import { routesTo } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    FundSearchPage: Page;
    SearchMoreResultsPage: Page<{ keyword: string }>;
    TotalFundsPage: Page<{ investPlanableOnly: boolean }>;
    WatchListPage: Page;
    WatchListEditPage: Page;
    NewFundListPage: Page;
    NewFundDetailPage: Page<{ code: string }>;
  }
}

/** The pages that are built. */
export const discoveryRoutes = routesTo(
  () => import("./pages"),
  ["FundSearchPage", "SearchMoreResultsPage", "TotalFundsPage", "NewFundListPage", "NewFundDetailPage"],
);
