import type { JsonObject } from "@/core/record";

export interface TradePasswordSetArguments {
  title: string;
  /**
   * What the back-end wants beside the password. The `jumpType` says what for: "1" opens a fund account, "2" replaces a
   * forgotten password, "3" changes the `oldPasswd`, "4" links an account that was opened elsewhere by its first card.
   */
  params: JsonObject & { jumpType: "1" | "2" | "3" | "4" };
  /** Takes over in place of the way home. */
  onDone?: (isSet: boolean) => void;
}
