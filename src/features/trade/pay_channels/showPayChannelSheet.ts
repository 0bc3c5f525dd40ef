import type { GroupedChoice, PayChannelChoice, SheetOptions } from "./PayChannelSheet";

/** Lets the user choose a payment method. The payment methods are grouped by kind. */
export function showPayChannelSheet(choice: GroupedChoice): Promise<void> {
  return open({ isGrouped: true, ...choice });
}

/** Like `showPayChannelSheet`, but with all payment methods in one list, for the purchase of a single fund. */
export function showPurchasePayChannelSheet(choice: PayChannelChoice): Promise<void> {
  return open({ isGrouped: false, checksCashBalance: false, ...choice });
}

let latest = 0;

/** Loads the sheet's code and opens the sheet. If the user taps again while it loads, it opens only once. */
async function open(options: SheetOptions): Promise<void> {
  const asked = ++latest;
  const { openPayChannelSheet } = await import("./PayChannelSheet");
  if (asked === latest) openPayChannelSheet(options);
}
