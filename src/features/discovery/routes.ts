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

const pages = () => import("./pages");

export const discoveryRoutes = {
  ...routesTo(pages, [
    "FundSearchPage",
    "SearchMoreResultsPage",
    "TotalFundsPage",
    "NewFundListPage",
    "NewFundDetailPage",
    "WatchListPage",
  ]),
  ...routesTo(pages, ["WatchListEditPage"], { swipeBack: false }),
};
