import type { ApiError } from "@/core/net/envelope";

/** The action that the user confirms, as the phone's log names it. */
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

/** The number to which the back-end has sent an SMS code, and the serial number of that SMS. */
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
  /** Submits the action again with an SMS code, if the back-end asks for one. Without this callback it then fails. */
  onSubmit2fa?: (code: string, password: string, secondFactor: SecondFactor) => Promise<R | undefined>;
  /** Whether a fingerprint or a face may replace the password. True by default. */
  allowBiometric?: boolean;
  /** Whether the user types both the password and an SMS code before the action is submitted. */
  passwordThenSms?: boolean;
  /** False if the action needs no password. True by default. */
  needsPassword?: boolean;
  /** Called when the phone has stored the biometric password, which `validate` has to complete with. */
  onBiometricEnabled?: () => void;
  /** Replaces the dialog with the back-end's reason for a refusal. */
  tellRefusal?: (error: ApiError) => void;
  /** Replaces the usual message after a lost reply, when the action may have been carried out or not. */
  tellNoAnswer?: () => void;
}
