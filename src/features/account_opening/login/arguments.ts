import type { LoginDone } from "./session";

export interface RegisterArguments {
  /** What the user has typed of it before. */
  mobile?: string;
  onDone?: LoginDone;
}

export interface BindMobileArguments {
  title: string;
  purpose: "mobileBinding" | "loginPasswordRecovery";
  /** What the user has typed before. */
  mobile?: string;
  /** Of a login that still lacks a mobile. */
  temporaryToken?: string;
  /** The fund account's trade password, changed once the mobile is bound. */
  oldPassword?: string;
  onDone?: LoginDone;
}

export interface SetLoginPasswordArguments extends Omit<BindMobileArguments, "title" | "purpose"> {
  purpose: BindMobileArguments["purpose"] | "registration" | "loginPasswordChange";
  /** Of the check that the user has passed. */
  applySerialNo?: string;
  mobile: string;
}

/** What follows a code that another page has sent. */
export type SmsCodeArguments = {
  title: string;
  mobile: string;
  onDone?: LoginDone;
} & (
  | { purpose: "tradePasswordRecovery" | "accountMobileChange" | "loginMobileChange" }
  | {
      purpose: "bankCardCheck";
      serialNo?: string;
      certificateNo: string;
      /** The account's own; the code goes to the one that the bank knows. */
      accountMobile: string;
      custName: string;
      bankCardNo: string;
      /** Together with `capitalMode` it names one of the bound cards. */
      bankSerial?: string;
      capitalMode?: string;
    }
);
