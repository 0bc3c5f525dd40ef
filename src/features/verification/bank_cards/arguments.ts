import type { JsonObject } from "@/core/record";

/** The bank that the user has chosen on a web page. */
export interface ChosenBank {
  bankName?: string;
  bankSerial?: string;
  capitalMode?: string;
}

/** The bank card that the user has bound. */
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
   * The data from the earlier steps. With the `jumpType` "4" the card links an account that was opened elsewhere, and
   * the only other fields are `certificateNo` and `custName`.
   */
  params: JsonObject;
  onDone?: (isReady: boolean) => void;
  /** Whether the user continues a saved draft. Then the pages of the earlier steps aren't open beneath this page. */
  isResumed: boolean;
}
