/** What is confirmed; the phone's own log knows it by these names. */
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

/** What the back-end said when it asked for a code by SMS. */
export interface SecondFactor {
  mobile2fa: string;
  smsSerialNo: string;
}

export interface TradeVerificationOptions<R> {
  actionCode: TradeAction;
  /** Names the action while it is submitted: "买入" reads "买入处理中..." and "买入成功". */
  title: string;
  /** What is confirmed, line by line: { 基金名称: "…", 买入金额: "…" }. */
  summary?: Record<string, string>;
  /** Submits the action. With `passwordThenSms` it is given the SMS code, "|" and the password. */
  validate: (password: string) => Promise<R | undefined>;
  /** Submits it again with the code from the SMS. Without it the back-end's wish for a code is a refusal. */
  onSubmit2fa?: (code: string, password: string, secondFactor: SecondFactor) => Promise<R | undefined>;
  /** Whether a finger or a face may stand in for the password; true unless said. */
  allowBiometric?: boolean;
  passwordThenSms?: boolean;
  /** The phone has confirmed that it keeps the biometric password. */
  onBiometricEnabled?: () => void;
}

/** Two taps this close together mean one action. */
const DOUBLE_TAP = 500;
let isOpening = false;

/**
 * Has the user confirm an action, and submits it. Completes with what the submission gave, with nothing when the user
 * gave up, and fails with the `ApiError` of a refusal, which the user has been told. A wrong password or SMS code is
 * asked for again, and fails nothing. The second tap of a double tap never completes, as with pages.
 */
export async function showTradeVerification<R>(options: TradeVerificationOptions<R>): Promise<R | undefined> {
  if (isOpening) return new Promise(() => {});
  isOpening = true;
  const opened = () => {
    isOpening = false;
  };
  try {
    const { TradeVerification } = await loadTradeVerification();
    setTimeout(opened, DOUBLE_TAP);
    return await new TradeVerification(options).run();
  } finally {
    opened();
  }
}

/** What the sheets need comes when it is first used, or ahead of that. */
export function loadTradeVerification() {
  return import("./TradeVerification");
}
