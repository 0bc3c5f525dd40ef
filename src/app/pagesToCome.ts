import type { ComponentType } from "react";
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
    ActivityCenterPage: Page;
    MessageCenterPage: Page;
    MyCollectionsPage: Page;
    SettingsPage: Page;
    PersonalCenterPage: Page;
    PersonalUserInformationPage: Page<Record<string, unknown> | undefined>;
  }
}

/** The pages that aren't built yet. Each opens as a plain page that shows its name and arguments. */
const names = [
  "VerifyRealNamePhonePage",
  "IdentityVerificationPage",
  "PersonalCardAuthInfoPage",
  "TradeResultPage",
  "OrderDetailPage",
  "TransactionRecordsPage",
  "NewFundDetailPage",
  "NewFundListPage",
  "WatchListPage",
  "WatchListEditPage",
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
