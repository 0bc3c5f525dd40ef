import type { ApiError } from "@/core/net/envelope";

/** The action's name in the app's log file (`LogWriter`). */
export type TradeAction =
  | "_tradeFund"
  | "fund_union_trade"
  | "redeem"
  | "setFundAIP"
  | "modifyAIPState"
  | "cancelOrder"
  | "setDividendType"
  | "rollFund"
  | "unbindBankcard"
  | "openBio"
  | "cancellation";

/** The mobile number to which the back-end has sent an SMS code, and the serial number of that SMS. */
export interface SecondFactor {
  mobile2fa: string;
  smsSerialNo: string;
}

export interface TradeVerificationOptions<R> {
  actionCode: TradeAction;
  /** The action's name on the screen. With "买入" the user reads "买入处理中..." and then "买入成功". */
  title: string;
  /** The lines above the password, such as { 基金名称: "…", 买入金额: "…" }. */
  summary?: Record<string, string>;
  /** Submits the action. With `passwordThenSms` the argument is the SMS code, "|" and the password. */
  validate: (password: string) => Promise<R | undefined>;
  /** For actions for which the back-end may demand an SMS code. Submits the action again with the code. */
  onSubmit2fa?: (code: string, password: string, secondFactor: SecondFactor) => Promise<R | undefined>;
  /** Whether a fingerprint or a face may replace the password. True by default. */
  allowBiometric?: boolean;
  /** Whether the user types both the password and an SMS code before the action is submitted. */
  passwordThenSms?: boolean;
  /** False if the action needs no password. True by default. */
  needsPassword?: boolean;
  /** Makes the phone store the result of `validate` as the password for fingerprint or face. Called after that. */
  onBiometricEnabled?: () => void;
  /** Shows a refusal, in place of the usual dialog with the back-end's reason. */
  tellRefusal?: (error: ApiError) => void;
  /** Replaces the usual message after a lost reply. The action may or may not have been carried out. */
  tellNoAnswer?: () => void;
}
