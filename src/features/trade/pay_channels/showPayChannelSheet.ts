import type { GroupedChoice, PayChannelChoice, SheetOptions } from "./PayChannelSheet";

/** Offers the ways to pay, kind by kind. */
export function showPayChannelSheet(choice: GroupedChoice): Promise<void> {
  return open({ isGrouped: true, ...choice });
}

/** Offers the ways to pay in one list, for the purchase of a single fund. */
export function showPurchasePayChannelSheet(choice: PayChannelChoice): Promise<void> {
  return open({ isGrouped: false, checksCashBalance: false, ...choice });
}

let latest = 0;

/** The sheet is loaded first: of several presses meanwhile the last one opens it. */
async function open(options: SheetOptions): Promise<void> {
  const asked = ++latest;
  const { openPayChannelSheet } = await import("./PayChannelSheet");
  if (asked === latest) openPayChannelSheet(options);
}
