import type { ComponentType } from "react";
import type { PageName, PageProps, PageRoute } from "@/ui_kit/navigation/pages";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    RegisterPage: Page<{ onDone?: (loggedIn: boolean) => void } | undefined>;
    UserPasswordLogonPage: Page<{ onDone?: (loggedIn: boolean) => void } | undefined>;
    RealNameIntroPage: Page;
    LinkFundAccountPage: Page<{ gateMode: boolean; title: string; mobile: string; certificate: string }>;
    IdCardReuploadPage: Page;
    PersonalUpdateAddressPage: Page;
    BindBankCardPage: Page<{ bankName?: string; bankSerial?: string; capitalMode?: string } | undefined>;
    RemittanceOpenPage: Page;
    RiskQuestionnairePage: Page<{ backToHome?: boolean; onDone?: () => void } | undefined>;
    FundDetailPage: Page<{ code: string; name: string }>;
    PurchasePage: Page<{ code: string; onDone?: (bought: boolean, orderNo: string) => void }>;
    PlanEditPage: Page<{ code: string; name: string }>;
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
    WebViewPage: Page<{ url: string; title?: string }>;
    ActivityCenterPage: Page;
    MessageCenterPage: Page;
    PersonalCenterPage: Page;
    PersonalUserInformationPage: Page<Record<string, unknown> | undefined>;
  }
}

/** The pages that aren't built yet. Each opens as a plain page that shows its name and arguments. */
const names = [
  "RegisterPage",
  "UserPasswordLogonPage",
  "RealNameIntroPage",
  "LinkFundAccountPage",
  "IdCardReuploadPage",
  "PersonalUpdateAddressPage",
  "BindBankCardPage",
  "RemittanceOpenPage",
  "RiskQuestionnairePage",
  "FundDetailPage",
  "PurchasePage",
  "PlanEditPage",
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
  "WebViewPage",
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
