import type { OpeningDraftVO } from "@/api/user/opening";
import type { RouteTable } from "@/ui_kit/navigation/pages";
import type { BindMobileArguments, SetLoginPasswordArguments, SmsCodeArguments } from "./login/arguments";
import type { LoginDone } from "./login/enter";
import type { OpeningBankCardArguments, OpeningDone, OpeningPersonalInfoArguments } from "./opening/arguments";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** Closes with 1 when the user gives up. */
    UserPasswordLogonPage: Page<{ onDone?: LoginDone } | undefined, 1>;
    FundAccountLoginPage: Page<{ onDone?: LoginDone } | undefined>;
    RegisterPage: Page<{ onDone?: LoginDone } | undefined>;
    BindMobilePage: Page<BindMobileArguments>;
    SetLoginPasswordPage: Page<SetLoginPasswordArguments>;
    SmsCodePage: Page<SmsCodeArguments>;

    IdCardUploadPage: Page<{ draft?: OpeningDraftVO; onDone?: OpeningDone } | undefined>;
    OpeningPersonalInfoPage: Page<OpeningPersonalInfoArguments>;
    OpeningBankCardPage: Page<OpeningBankCardArguments>;
  }
}

export const accountOpeningRoutes = {
  UserPasswordLogonPage: {
    load: async () => (await import("./login/UserPasswordLogonPage")).UserPasswordLogonPage,
  },
  FundAccountLoginPage: {
    load: async () => (await import("./login/FundAccountLoginPage")).FundAccountLoginPage,
  },
  RegisterPage: {
    load: async () => (await import("./login/RegisterPage")).RegisterPage,
  },
  BindMobilePage: {
    load: async () => (await import("./login/BindMobilePage")).BindMobilePage,
  },
  SetLoginPasswordPage: {
    load: async () => (await import("./login/SetLoginPasswordPage")).SetLoginPasswordPage,
  },
  SmsCodePage: {
    load: async () => (await import("./login/SmsCodePage")).SmsCodePage,
  },
} satisfies Partial<RouteTable>;
