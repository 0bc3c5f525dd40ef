import type { ManagerTabVO } from "@/api/market/managers";
import { routesTo } from "@/ui_kit/navigation/pages";
import type { ChartEventMarker, ChartPoint } from "./charts/ChartPoint";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    FundDetailPage: Page<{ code: string; name: string }>;
    /** A fund's return in full screen. The page shows the given `points` first, and loads other periods itself. */
    FundTrendChartPage: Page<FundTrendChartArguments, true>;
    /** The yield or the income of a money-market fund in full screen. */
    MoneyFundTrendChartPage: Page<MoneyFundTrendChartArguments, true>;
    NavHistoryPage: Page<{ code: string; isMoneyFund: boolean }>;
    StageGainsPage: Page<{ code: string; isMoneyFund: boolean }>;
    FeatureDataPage: Page<FeatureDataArguments>;
    FundManagersPage: Page<{ managerTab?: ManagerTabVO }>;
    /** The news about one fund, or about all funds if there is no `code`. */
    FundNewsListPage: Page<{ code?: string } | undefined>;
    /** Tab 0 has the rules for buying, and tab 1 those for selling, or for the end of a rolling fund's period. */
    TradingRulesPage: Page<{ code: string; initialTab?: 0 | 1; isRollProduct?: boolean }>;
  }
}

interface TrendChartArguments {
  code: string;
  name: string;
  /** The period of the points, an index into `chartPeriods`. */
  period: number;
  points: ChartPoint[];
}

interface FundTrendChartArguments extends TrendChartArguments {
  markers: ChartEventMarker[];
  referenceName?: string;
  managerTab?: ManagerTabVO;
}

interface MoneyFundTrendChartArguments extends TrendChartArguments {
  /** Whether the points are seven-day yields. Otherwise they are the income of 10,000 shares. */
  isYield: boolean;
  seriesName: string;
}

interface FeatureDataArguments {
  fundName: string;
  marketData: FeatureDataItem[];
  userData: FeatureDataItem[];
  profitChances: FeatureDataItem[];
}

interface FeatureDataItem {
  name: string;
  value: string;
}

export const fundDetailRoutes = routesTo(
  () => import("./pages"),
  [
    "FundDetailPage",
    "FundTrendChartPage",
    "MoneyFundTrendChartPage",
    "NavHistoryPage",
    "StageGainsPage",
    "FeatureDataPage",
    "FundManagersPage",
    "FundNewsListPage",
    "TradingRulesPage",
  ],
);
