import type { LoginDone } from "./session";

export interface RegisterArguments {
  /** The number that the user has typed on the page before, maybe not complete. */
  mobile?: string;
  onDone?: LoginDone;
}

export interface BindMobileArguments {
  title: string;
  purpose: "mobileBinding" | "loginPasswordRecovery";
  /** The number that the user has typed on the page before, maybe not complete. */
  mobile?: string;
  /** The token of a login that has no mobile number yet. */
  temporaryToken?: string;
  /**
   * The fund account's trade password, which the user can change after binding the number. For a `loginPasswordChange`
   * it is the old login password.
   */
  oldPassword?: string;
  onDone?: LoginDone;
}

export interface SetLoginPasswordArguments extends Omit<BindMobileArguments, "title" | "purpose"> {
  purpose: BindMobileArguments["purpose"] | "registration" | "loginPasswordChange";
  /** The serial number of the check that the user has passed before. */
  applySerialNo?: string;
  mobile: string;
}

/** `purpose` decides what follows when the user has typed the SMS code, which the page before has sent. */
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
      /** The fund account's mobile number. The SMS code goes to `mobile`, the number that the bank knows. */
      accountMobile: string;
      custName: string;
      bankCardNo: string;
      /** Identifies one of the bound cards, together with `capitalMode`. */
      bankSerial?: string;
      capitalMode?: string;
    }
);
