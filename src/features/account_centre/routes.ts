import type { MobileChangeFlow } from "@/api/user/accountSecurity";
import type { IdentityBankCardVO } from "@/api/user/bankCards";
import type { SystemMessageVO } from "@/api/user/messages";
import { type PageArguments, routesTo } from "@/ui_kit/navigation/pages";
import type { Photo, PhotoArea } from "@/ui_kit/photos/photos";

/** Called when the mobile number or the trade password has been changed. Decides where the user goes next. */
type ChangeDone = (isDone: boolean) => void;

declare module "@/ui_kit/navigation/pages" {
  interface Pages {
    SettingsPage: Page;
    MessageSettingsPage: Page;
    RecommendationSettingsPage: Page;
    HotFundTipSettingsPage: Page;
    AboutPage: Page;
    QualificationPage: Page;

    AccountSecurityPage: Page;
    VerifyTradePasswordPage: Page;
    VerifyLoginPasswordPage: Page;
    AccountCancellationPage: Page;
    CancellationSubmittedPage: Page;

    CurrentPhonePage: Page<{ onDone?: ChangeDone } | undefined>;
    SmsReceivableCheckPage: Page<{ mobile: string }>;
    NewPhonePage: Page<{ oldMobile: string; onDone?: ChangeDone }>;
    VerifyTradePasswordForPhonePage: Page<{
      flow: "accountMobileChangeByPassword";
      mobile: string;
      onDone?: ChangeDone;
    }>;
    SetNewPhonePage: Page<{ identitySerialNo: string; onDone?: ChangeDone }>;

    VerifyRealNamePhonePage: Page<{ title: string; subtitle: string; purpose: "tradePasswordRecovery" }>;
    /** `value` is the proof from the previous step: a serial number or the trade password. Empty if there is none. */
    IdentityVerificationPage: Page<{
      mobile: string;
      value: string;
      flow: MobileChangeFlow | "tradePasswordRecovery";
      onDone?: ChangeDone;
    }>;
    VerifyBankCardPage: Page<{
      cards: IdentityBankCardVO[];
      custName: string;
      certificateNo: string;
      mobile: string;
      onDone?: ChangeDone;
    }>;

    PersonalCenterPage: Page;
    /** The result is the part of the photo that the user has chosen. */
    AvatarCropPage: Page<{ photo: Photo }, PhotoArea>;
    NicknamePage: Page<{ title: string; rule: string }>;
    PersonalUserInformationPage: Page<Record<string, unknown> | undefined>;
    TradePasswordCheckPage: Page<Omit<PageArguments<"BindEmailPage">, "password">>;
    MessageCenterPage: Page;
    MessageListPage: Page<{ msgType: string; title: string }>;
    MessageDetailPage: Page<{ message: SystemMessageVO }>;
    MyCollectionsPage: Page;
    ActivityCenterPage: Page;
  }
}

const pages = () => import("./pages");

export const accountCentreRoutes = {
  ...routesTo(pages, [
    "SettingsPage",
    "MessageSettingsPage",
    "RecommendationSettingsPage",
    "HotFundTipSettingsPage",
    "AboutPage",
    "QualificationPage",
    "PersonalCenterPage",
    "NicknamePage",
    "PersonalUserInformationPage",
    "TradePasswordCheckPage",
    "MessageCenterPage",
    "MessageListPage",
    "MessageDetailPage",
    "MyCollectionsPage",
    "ActivityCenterPage",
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
  ]),
  // A swipe moves the photo on this page, and must not close the page.
  ...routesTo(pages, ["AvatarCropPage"], { swipeBack: false }),
};
