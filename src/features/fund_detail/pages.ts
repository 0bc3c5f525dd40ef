export { FeatureDataPage } from "./pages/FeatureDataPage";
export { FundNewsListPage } from "./pages/FundNewsListPage";
export { NavHistoryPage } from "./pages/history/NavHistoryPage";
export { StageGainsPage } from "./pages/history/StageGainsPage";
export { FundManagersPage } from "./pages/managers/FundManagersPage";
export { TradingRulesPage } from "./pages/rules/TradingRulesPage";
export { FundTrendChartPage } from "./pages/trend/FundTrendChartPage";
export { MoneyFundTrendChartPage } from "./pages/trend/MoneyFundTrendChartPage";
