import type { BigSource } from "big.js";
import type { UserPaymentVO } from "@/api/trade/purchase";
import type { FundToBuy } from "./cashUpgrade";

export interface PayChannelChoice {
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
export async function showPayChannelSheet(choice: GroupedChoice): Promise<void> {
  (await import("./PayChannelSheet")).openPayChannelSheet({ isGrouped: true, ...choice });
}

/** The same in one list, for the purchase of a single fund. */
export async function showPurchasePayChannelSheet(choice: PayChannelChoice): Promise<void> {
  (await import("./PayChannelSheet")).openPayChannelSheet({ isGrouped: false, checksCashBalance: false, ...choice });
}
