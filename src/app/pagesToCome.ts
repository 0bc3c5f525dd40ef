import type { ComponentType } from "react";
import type { MergedPayResultVO } from "@/api/trade/submission";
import type { PurchaseDone } from "@/features/trade";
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
    TradeResultPage: Page<TradeResultArguments>;
    OrderDetailPage: Page<{ orderNo: string }>;
    TransactionRecordsPage: Page<{ code: string }>;
    FundSearchPage: Page;
    NewFundDetailPage: Page<{ code: string }>;
    NewFundListPage: Page;
    TotalFundsPage: Page<{ investPlanableOnly: boolean }>;
    WatchListPage: Page;
    ActivityCenterPage: Page;
    MessageCenterPage: Page;
    MyCollectionsPage: Page;
    SettingsPage: Page;
    PersonalCenterPage: Page;
    PersonalUserInformationPage: Page<Record<string, unknown> | undefined>;
  }
}

interface TradeResultArguments {
  orderNo: string;
  /** Of a plan. */
  protocolNo?: string;
  onDone?: PurchaseDone;
  /** The fund of a plan. */
  code?: string;
  name?: string;
  /** Of a merged payment: what was typed, and what became of its parts. */
  buyAmount?: number;
  mergedPayResults?: MergedPayResultVO[];
}

/** The pages that aren't built yet. Each opens as a plain page that shows its name and arguments. */
const names = [
  "VerifyRealNamePhonePage",
  "IdentityVerificationPage",
  "PersonalCardAuthInfoPage",
  "TradeResultPage",
  "DividendMethodPage",
  "OrderDetailPage",
  "TransactionRecordsPage",
  "FundSearchPage",
  "NewFundDetailPage",
  "NewFundListPage",
  "TotalFundsPage",
  "WatchListPage",
  "ActivityCenterPage",
  "MessageCenterPage",
  "MyCollectionsPage",
  "SettingsPage",
  "PersonalCenterPage",
  "PersonalUserInformationPage",
] as const satisfies PageName[];

const plainPage: PageRoute<PageName> = {
  load: async () => (await import("./PageToCome")).PageToCome as ComponentType<PageProps<PageName>>,
};

export const pagesToCome = Object.fromEntries(names.map((name) => [name, plainPage])) as {
  [N in (typeof names)[number]]: PageRoute<N>;
};
