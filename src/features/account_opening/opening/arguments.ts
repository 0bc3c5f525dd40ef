import type { OpeningDraftVO } from "@/api/user/opening";

/**
 * Who asked for a fund account takes over at the end of the road, and decides where the user goes. Each step hands it
 * on to the next.
 */
export type OpeningDone = (isReady: boolean) => void;

export interface IdCardUploadArguments {
  /** What was given on an earlier visit. */
  draft?: OpeningDraftVO;
  onDone?: OpeningDone;
}

export interface OpeningPersonalInfoArguments {
  draft: OpeningDraftVO;
  onDone?: OpeningDone;
  /** Continues a kept draft, with no earlier step beneath. */
  isResumed: boolean;
  /** The step beneath gets the answers so far, so that a new photograph of the card costs none of them. */
  onLeave?: (draft: OpeningDraftVO) => void;
}

/** What the house knows of the user already, for a card that is uploaded once more. */
export interface IdCardReuploadArguments extends IdCardConfirmation {
  certificateNo?: string;
  custName?: string;
  gender?: string;
}

export interface LinkFundAccountArguments {
  title: string;
  /** Only the hint of a number is known, and the user completes it. */
  gateMode: boolean;
  certificate: string;
  mobile: string;
  /** The account holder's. */
  custName?: string;
  onDone?: OpeningDone;
}

/** How it goes on when the user has confirmed what was read from the card. */
export interface IdCardConfirmation {
  onDone?: OpeningDone;
  /** After "BankCardScanPage" the road goes on to the bank card; otherwise the identity is brought up to date. */
  source?: "BankCardScanPage";
}
