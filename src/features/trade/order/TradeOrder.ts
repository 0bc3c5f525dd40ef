import type { TradeChange } from "@/core/events";
import type { TradeVerificationOptions } from "@/features/verification";
import type { OrderHistory } from "./transactionHistory";

/** The fields that are added to an order when the user confirms it. */
export interface OrderConfirmation {
  /** The back-end carries out only one order with the same serial number. */
  serialNumber: string;
  tradePasswd: string;
  /** The code from an SMS, if the back-end has asked for one. */
  authCode?: string;
}

/** Identifies an order in case its reply is lost, so that the user doesn't order the same again by mistake. */
export interface OrderIdentity {
  funds: { code?: string; name?: string }[];
  /** Everything that the user has chosen. Without it, the order is never sent again under the same serial number. */
  request?: object;
}

/** What an order does. `TradeOrder` adds how it is confirmed and sent. */
export interface OrderIntent {
  /** Lets the app recognize a repeated order after a lost reply. `undefined` if repeating the order does no harm. */
  identity?: OrderIdentity;
  /** The kind of the order. It is sent to the open pages in a `TradeChangedEvent`, so that they reload. */
  change: TradeChange;
  /** The page that shows whether the order was carried out. By default the transaction records. */
  history?: OrderHistory;
}

export interface TradeOrder<R>
  extends OrderIntent,
    Pick<TradeVerificationOptions<R>, "actionCode" | "title" | "summary" | "needsPassword"> {
  submit: (confirmation: OrderConfirmation) => Promise<R>;
  /**
   * Returns the numbers of the orders that were made, according to the reply. "" stands for an order without a number.
   * `undefined` if the reply doesn't tell whether an order was made.
   */
  ordersIn: (result: R) => string[] | undefined;
  /** Whether the request can contain an SMS code. True by default. */
  takesSmsCode?: boolean;
}

/** Returns the result of `ordersIn` for a reply with a single order number. */
export function orderNamed(orderNo: string | undefined): string[] | undefined {
  return orderNo ? [orderNo] : undefined;
}
