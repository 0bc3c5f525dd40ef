import { routesTo } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    HoldingDetailPage: Page<HoldingDetailArguments>;
    /** What a held fund earned, day by day. */
    FundProfitDetailPage: Page<{ code: string }>;
    /** How the dividends of a held fund are paid. The code is that of the holding's record. */
    DividendMethodPage: Page<{ code: string; dividendTypeCode?: string; modifiable: boolean }>;
  }
}

interface HoldingDetailArguments {
  code: string;
  name: string;
  /** Leads on to the fund's own page. */
  showDetailLink?: boolean;
  /** The place of the sales channel that is shown first, such as "1"; the first without it. */
  salerType?: string;
}

/** The tabs do without this bundle, which brings the charts. */
export const holdingsRoutes = routesTo(
  () => import("./holding_detail/pages"),
  ["HoldingDetailPage", "FundProfitDetailPage", "DividendMethodPage"],
);
