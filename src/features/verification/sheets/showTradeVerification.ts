import type { ApiError } from "@/core/net/envelope";
import type { Outcome } from "@/core/net/Outcome";
import { sessionStore } from "@/core/store/SessionStore";
import { toastFailure } from "@/ui_kit/dialog/alerts";
import { DOUBLE_TAP } from "@/ui_kit/navigation/doubleTap";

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
  /** False where the user needs no password for it; true unless said. */
  needsPassword?: boolean;
  /** The phone has confirmed that it keeps the biometric password. */
  onBiometricEnabled?: () => void;
  /** In place of a dialog with the back-end's words. */
  tellRefusal?: (error: ApiError) => void;
  /** In place of the general words: nobody knows whether it was done. */
  tellNoAnswer?: () => void;
}

let isOpening = false;

/**
 * Has the user confirm an action, and submits it. Completes with how that has ended, of which the user has been told where
 * it failed, or with nothing when he gave up. A wrong password or SMS code is asked for again, and after a captcha the
 * step that it has kept back is confirmed anew. The second tap of a double tap never completes, as with pages, nor does
 * what was begun for somebody else than the present user.
 */
export async function showTradeVerification<R>(options: TradeVerificationOptions<R>): Promise<Outcome<R> | undefined> {
  if (isOpening) return never();
  isOpening = true;
  const { generation } = sessionStore;
  const opened = () => {
    isOpening = false;
  };
  try {
    const sheets = await loadTradeVerification().catch(toastFailure);
    setTimeout(opened, DOUBLE_TAP);
    const outcome = sheets ? await new sheets.TradeVerification(options).run() : undefined;
    return sessionStore.isSomebodyElses(generation) ? never() : outcome;
  } finally {
    opened();
  }
}

const never = () => new Promise<undefined>(() => {});

/** What the sheets need comes when it is first used, or ahead of that. */
export function loadTradeVerification() {
  return import("./TradeVerification");
}
