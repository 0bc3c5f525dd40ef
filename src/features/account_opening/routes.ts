import type { IdCardInfoVO } from "@/api/upload/UploadApi";
import type { BasicInfoFormVO, ContactAddress } from "@/api/user/basicInfo";
import { routesTo } from "@/ui_kit/navigation/pages";
import type { BindEmailArguments, ContactAddressArguments } from "./forms/arguments";
import type { PersonFormResult } from "./forms/personKinds";
import type {
  BindMobileArguments,
  RegisterArguments,
  SetLoginPasswordArguments,
  SmsCodeArguments,
} from "./login/arguments";
import type { LoginDone } from "./login/session";
import type {
  IdCardConfirmation,
  IdCardReuploadArguments,
  IdCardUploadArguments,
  LinkFundAccountArguments,
  OpeningDone,
  OpeningPersonalInfoArguments,
} from "./opening/arguments";

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    /** Closes with 1 if the user taps the cross to leave without logging in. */
    UserPasswordLogonPage: Page<{ onDone?: LoginDone } | undefined, 1>;
    FundAccountLoginPage: Page<{ onDone?: LoginDone } | undefined>;
    RegisterPage: Page<RegisterArguments | undefined>;
    BindMobilePage: Page<BindMobileArguments>;
    SetLoginPasswordPage: Page<SetLoginPasswordArguments>;
    SmsCodePage: Page<SmsCodeArguments>;

    IdCardUploadPage: Page<IdCardUploadArguments | undefined>;
    OpeningPersonalInfoPage: Page<OpeningPersonalInfoArguments>;
    RealNameIntroPage: Page<{ onDone?: OpeningDone } | undefined>;
    RealNameSuccessPage: Page<{ onDone?: OpeningDone; passwordNote?: string } | undefined>;
    IdCardReuploadPage: Page<IdCardReuploadArguments | undefined>;
    PersonalCardAuthInfoPage: Page<IdCardConfirmation & { idCard: IdCardInfoVO }>;
    LinkFundAccountPage: Page<LinkFundAccountArguments>;
    LinkTradePasswordPage: Page<{ certificateNo: string; mobile: string }>;

    /** The next five forms close with a part of the user's basic information, which the page that opened them saves. */
    AccountControllerFormPage: Page<BasicInfoFormVO | undefined, PersonFormResult>;
    BeneficiaryFormPage: Page<BasicInfoFormVO | undefined, PersonFormResult>;
    CreditRecordFormPage: Page<BasicInfoFormVO | undefined, BasicInfoFormVO>;
    TaxResidencyFormPage: Page<BasicInfoFormVO | undefined, BasicInfoFormVO>;
    PersonalUpdateAddressPage: Page<ContactAddressArguments | undefined, ContactAddress>;
    /** Closes with -1 after `onSaved` was called with the new address. */
    BindEmailPage: Page<BindEmailArguments, -1>;
  }
}

export const accountOpeningRoutes = routesTo(
  () => import("./pages"),
  [
    "UserPasswordLogonPage",
    "FundAccountLoginPage",
    "RegisterPage",
    "BindMobilePage",
    "SetLoginPasswordPage",
    "SmsCodePage",
    "RealNameIntroPage",
    "IdCardUploadPage",
    "RealNameSuccessPage",
    "LinkFundAccountPage",
    "LinkTradePasswordPage",
    "IdCardReuploadPage",
    "PersonalCardAuthInfoPage",
    "OpeningPersonalInfoPage",
    "AccountControllerFormPage",
    "BeneficiaryFormPage",
    "CreditRecordFormPage",
    "TaxResidencyFormPage",
    "PersonalUpdateAddressPage",
    "BindEmailPage",
  ],
);
