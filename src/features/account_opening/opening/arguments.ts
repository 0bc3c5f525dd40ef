import type { OpeningDraftVO } from "@/api/user/opening";

/**
 * Decides where the user goes after the last step to a fund account. Each page passes this callback to the next one.
 * `isReady` is false if the user skips the risk test.
 */
export type OpeningDone = (isReady: boolean) => void;

export interface IdCardUploadArguments {
  /** The answers that the user has already given. */
  draft?: OpeningDraftVO;
  onDone?: OpeningDone;
}

export interface OpeningPersonalInfoArguments {
  draft: OpeningDraftVO;
  onDone?: OpeningDone;
  /** Whether the user continues a saved draft. Then the pages of the earlier steps aren't open beneath this page. */
  isResumed: boolean;
  /** Called with the answers when the page closes, so that taking a new picture of the card doesn't lose them. */
  onLeave?: (draft: OpeningDraftVO) => void;
}

/** The data that the back-end already has of a user who uploads their identity card again. */
export interface IdCardReuploadArguments extends IdCardConfirmation {
  certificateNo?: string;
  custName?: string;
  gender?: string;
}

export interface LinkFundAccountArguments {
  title: string;
  /** Whether stars hide the last four characters of `certificate`, so that the user has to type them. */
  gateMode: boolean;
  certificate: string;
  mobile: string;
  /** The name of the fund account's owner. */
  custName?: string;
  onDone?: OpeningDone;
}

/** The next step, once the user has confirmed the data that were read from the identity card. */
export interface IdCardConfirmation {
  onDone?: OpeningDone;
  /** With "BankCardScanPage" a bank card comes next. Otherwise the confirmed data are sent to the back-end. */
  source?: "BankCardScanPage";
}
