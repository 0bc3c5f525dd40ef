export { TotalFundsPage } from "./all_funds/TotalFundsPage";
export { NewFundDetailPage } from "./new_funds/detail/NewFundDetailPage";
export { NewFundListPage } from "./new_funds/list/NewFundListPage";
export { FundSearchPage } from "./search/FundSearchPage";
export { SearchMoreResultsPage } from "./search/SearchMoreResultsPage";
export { WatchListEditPage } from "./watch_list/edit/WatchListEditPage";
export { WatchListPage } from "./watch_list/WatchListPage";
