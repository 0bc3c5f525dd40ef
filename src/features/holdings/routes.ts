import { routesTo } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    HoldingDetailPage: Page<HoldingDetailArguments>;
    /** The user's profits with a held fund, day by day. */
    FundProfitDetailPage: Page<{ code: string }>;
    /** Shows and changes how a fund's dividends are paid. `dividendTypeCode` is the current method. */
    DividendMethodPage: Page<{ code: string; dividendTypeCode?: string; modifiable: boolean }>;
  }
}

interface HoldingDetailArguments {
  code: string;
  name: string;
  /** Whether the link 详情 to the fund's own page is shown. */
  showDetailLink?: boolean;
  /** The index of the sales channel that is shown first, such as "1". The default is the first channel. */
  salerType?: string;
}

/** The pages are in a bundle of their own, because they need the charts and the tabs don't. */
export const holdingsRoutes = routesTo(
  () => import("./holding_detail/pages"),
  ["HoldingDetailPage", "FundProfitDetailPage", "DividendMethodPage"],
);
