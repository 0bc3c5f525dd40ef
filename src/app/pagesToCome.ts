import type { ComponentType } from "react";
import type { RedeemConvertApplyVO } from "@/api/trade/redemption";
import type { PageName, PageProps, PageRoute } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    VerifyRealNamePhonePage: Page<{ title: string; subtitle: string; purpose: "12" }>;
    IdentityVerificationPage: Page<{
      mobile: string;
      value: string;
      flow: string;
      onDone?: (verified: boolean) => void;
    }>;
    FundDetailPage: Page<{ code: string; name: string }>;
    PurchasePage: Page<{ code: string; onDone?: (bought: boolean, orderNo: string) => void }>;
    PlanEditPage: Page<{ code: string; name: string }>;
    ShareSelectionPage: Page<SaleArguments>;
    SellConvertPage: Page<SaleArguments & { channelIndex: number }>;
    ImportWatchFundsPage: Page<{ codes: string[] }>;
    FundProfitDetailPage: Page<{ code: string }>;
    HoldingDetailPage: Page<{ code: string; name: string; salerType?: string; showDetailLink?: boolean }>;
    AipPlanDetailPage: Page<{ code: string; name: string; protocolNo: string; tradeType: number }>;
    OrderDetailPage: Page<{ orderNo: string }>;
    TransactionRecordsPage: Page<{ code: string }>;
    FundSearchPage: Page;
    NewFundDetailPage: Page<{ code: string }>;
    NewFundListPage: Page;
    TotalFundsPage: Page<{ investPlanableOnly: boolean }>;
    WatchListPage: Page;
    ActivityCenterPage: Page;
    MessageCenterPage: Page;
    PersonalCenterPage: Page;
    PersonalUserInformationPage: Page<Record<string, unknown> | undefined>;
  }
}

interface SaleArguments {
  applyData: RedeemConvertApplyVO;
  redeemable: boolean;
  convertible: boolean;
  riskLevel?: number;
  /** Opened by the app's own button; a target fund then doesn't count. */
  fromAppEntry: boolean;
  targetCode?: string;
  targetName?: string;
  targetRiskLevel?: number;
}

/** The pages that aren't built yet. Each opens as a plain page that shows its name and arguments. */
const names = [
  "VerifyRealNamePhonePage",
  "IdentityVerificationPage",
  "PersonalCardAuthInfoPage",
  "RemittanceOpenPage",
  "BankCardManagePage",
  "BankLimitsPage",
  "FundDetailPage",
  "FundTrendChartPage",
  "MoneyFundTrendChartPage",
  "NavHistoryPage",
  "StageGainsPage",
  "FeatureDataPage",
  "FundManagersPage",
  "FundNewsListPage",
  "TradingRulesPage",
  "PurchasePage",
  "PlanEditPage",
  "ShareSelectionPage",
  "SellConvertPage",
  "ImportWatchFundsPage",
  "FundProfitDetailPage",
  "HoldingDetailPage",
  "AipPlanDetailPage",
  "OrderDetailPage",
  "TransactionRecordsPage",
  "FundSearchPage",
  "NewFundDetailPage",
  "NewFundListPage",
  "TotalFundsPage",
  "WatchListPage",
  "ActivityCenterPage",
  "MessageCenterPage",
  "PersonalCenterPage",
  "PersonalUserInformationPage",
] as const satisfies PageName[];

const plainPage: PageRoute<PageName> = {
  load: async () => (await import("./PageToCome")).PageToCome as ComponentType<PageProps<PageName>>,
};

export const pagesToCome = Object.fromEntries(names.map((name) => [name, plainPage])) as {
  [N in (typeof names)[number]]: PageRoute<N>;
};
