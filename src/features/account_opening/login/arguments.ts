import type { LoginDone } from "./session";

export interface RegisterArguments {
  /** The number that the user has typed on the previous page. It may be incomplete. */
  mobile?: string;
  onDone?: LoginDone;
}

export interface BindMobileArguments {
  title: string;
  purpose: "mobileBinding" | "loginPasswordRecovery";
  /** The number that the user has typed on the previous page. It may be incomplete. */
  mobile?: string;
  /** For a `mobileBinding`, the token of the login that has no mobile number yet. */
  temporaryToken?: string;
  /**
   * With the purpose `mobileBinding`, the trade password of the fund account, which the user can change after the
   * binding. With `loginPasswordChange` (in `SetLoginPasswordArguments`), the hash of the old login password.
   */
  oldPassword?: string;
  onDone?: LoginDone;
}

export interface SetLoginPasswordArguments extends Omit<BindMobileArguments, "title" | "purpose"> {
  purpose: BindMobileArguments["purpose"] | "registration" | "loginPasswordChange";
  /** Proves to the back-end that the user has passed an earlier check, such as one by SMS code. */
  applySerialNo?: string;
  mobile: string;
}

/** The previous page has sent an SMS code. `purpose` decides what happens once the user has typed it. */
export type SmsCodeArguments = {
  title: string;
  mobile: string;
  onDone?: (isDone: boolean) => void;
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
