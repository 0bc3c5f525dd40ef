import type { ComponentType } from "react";
import type { PageName, PageProps, PageRoute } from "@/ui_kit/navigation/pages";

/** The pages that aren't built yet. Each opens as a plain page that shows its name and arguments. */
const names = [
  "AccountSecurityPage",
  "VerifyTradePasswordPage",
  "VerifyLoginPasswordPage",
  "AccountCancellationPage",
  "CancellationSubmittedPage",
  "CurrentPhonePage",
  "SmsReceivableCheckPage",
  "NewPhonePage",
  "VerifyTradePasswordForPhonePage",
  "SetNewPhonePage",
  "VerifyRealNamePhonePage",
  "IdentityVerificationPage",
  "VerifyBankCardPage",
] as const satisfies PageName[];

const plainPage: PageRoute<PageName> = {
  load: async () => (await import("./PageToCome")).PageToCome as ComponentType<PageProps<PageName>>,
};

export const pagesToCome = Object.fromEntries(names.map((name) => [name, plainPage])) as {
  [N in (typeof names)[number]]: PageRoute<N>;
};
