import type { JsonObject } from "@/core/record";

/** The bank that the user has chosen elsewhere. */
export interface ChosenBank {
  bankName?: string;
  bankSerial?: string;
  capitalMode?: string;
}

/** A card that its bank has confirmed. */
export interface BoundCard {
  applySerialNo: string;
  bankCardNo: string;
  bankMobile: string;
  bankName: string;
  bankSerial: string;
  jumpType: "1";
}

export interface OpeningBankCardArguments {
  /**
   * All that the steps before have gathered. With the `jumpType` "4" the card links an account that was opened
   * elsewhere; then there are only `certificateNo` and `custName`.
   */
  params: JsonObject;
  onDone?: (isReady: boolean) => void;
  /** Continues a kept draft, with no earlier step beneath. */
  isResumed: boolean;
}
