import type { LoginDone } from "./enter";

/**
 * What an SMS code is for: "0" registration, "10" registration with one tap, "2" a lost password, "3" a changed
 * password; "9", "14" and "16" a mobile for an account of Apple, WeChat or Huawei; "11" one for a fund account.
 */
export type SmsPurpose = "0" | "10" | "2" | "3" | "9" | "11" | "14" | "16";

export interface RegisterArguments {
  /** What the user has typed of it before. */
  mobile?: string;
  onDone?: LoginDone;
}

export interface BindMobileArguments {
  title: string;
  purpose: SmsPurpose;
  /** What the user has typed before. */
  mobile?: string;
  /** Of a login that still lacks a mobile. */
  temporaryToken?: string;
  /** The fund account's trade password, changed once the mobile is bound. */
  oldPassword?: string;
  onDone?: LoginDone;
}

export interface SetLoginPasswordArguments extends Omit<BindMobileArguments, "title"> {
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
  | { purpose: "12" | "5_mobile" | "login_modify_mobile" }
  | {
      purpose: "13";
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
