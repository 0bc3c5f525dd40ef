import type { OpeningDraftVO } from "@/api/user/opening";
import type { JsonObject } from "@/core/record";

/**
 * Who asked for a fund account takes over at the end of the road, and decides where the user goes. Each step hands it
 * on to the next.
 */
export type OpeningDone = (isReady: boolean) => void;

export interface OpeningPersonalInfoArguments {
  draft: OpeningDraftVO;
  onDone?: OpeningDone;
  /** Continues a kept draft, with no earlier step beneath. */
  isResumed: boolean;
}

export interface OpeningBankCardArguments {
  /**
   * All that the steps before have gathered. With the `jumpType` "4" the card links an account that was opened
   * elsewhere; then there are only `certificateNo` and `custName`.
   */
  params: JsonObject;
  onDone?: OpeningDone;
  isResumed: boolean;
}
