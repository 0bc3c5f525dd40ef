import type { JsonObject } from "@/core/record";

export interface TradePasswordSetArguments {
  title: string;
  /**
   * The data for the request that sets the password. `jumpType` is its purpose: "1" opens a fund account, "2" replaces
   * a forgotten password, "3" changes the password from `oldPasswd`, "4" links an account that was opened elsewhere, by
   * its first bank card.
   */
  params: JsonObject & { jumpType: "1" | "2" | "3" | "4" };
  /**
   * Called at the end, in place of opening `HomePage`. With the `jumpType` "3", `isSet` is false if the user goes back.
   */
  onDone?: (isSet: boolean) => void;
}
