export { TotalFundsPage } from "./all_funds/TotalFundsPage";
export { FundSearchPage } from "./search/FundSearchPage";
export { SearchMoreResultsPage } from "./search/SearchMoreResultsPage";
