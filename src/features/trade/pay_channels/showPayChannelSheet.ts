import type { BigSource } from "big.js";
import type { UserPaymentVO } from "@/api/trade/purchase";
import type { FundToBuy } from "./cashUpgrade";

interface PayChannelChoice {
  channels: UserPaymentVO[];
  current: UserPaymentVO | undefined;
  /** The sheet has closed by then. */
  onChosen: (payment: UserPaymentVO) => void;
  /** What is to be paid; without it no channel is too small. */
  amount?: BigSource;
}

export interface GroupedChoice extends PayChannelChoice {
  /** False where the money is debited later only. */
  checksCashBalance?: boolean;
  offersRemittance?: boolean;
  /** What a former cash account can be converted into, in place of an upgrade. */
  fund?: FundToBuy;
  /** False for plans, which can't begin with a conversion. */
  canConvert?: boolean;
}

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
async function open(options: GroupedChoice & { isGrouped: boolean }): Promise<void> {
  const asked = ++latest;
  const { openPayChannelSheet } = await import("./PayChannelSheet");
  if (asked === latest) openPayChannelSheet(options);
}
