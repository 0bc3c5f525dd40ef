import type { TradeChange } from "@/core/events";
import type { TradeVerificationOptions } from "@/features/verification";
import type { OrderHistory } from "./transactionHistory";

/** What the user gives to confirm an order, and the number by which the back-end knows it again. */
export interface OrderConfirmation {
  serialNumber: string;
  tradePasswd: string;
  /** From the SMS, where one was asked for. */
  authCode?: string;
}

/** What an order is known by when its answer was lost. */
export interface OrderIdentity {
  funds: { code?: string; name?: string }[];
  /** All that the user has chosen. Missing where nobody promises that the back-end knows a repeated order by its number. */
  request?: object;
}

/** What an order does, whatever request submits it. */
export interface OrderIntent {
  /** Missing where it does no harm to repeat the order. */
  identity?: OrderIdentity;
  /** What is done with the funds. Others hear of it, since the books may have changed. */
  change: TradeChange;
  /** Where the user sees what has become of it: among his transactions, unless said. */
  history?: OrderHistory;
}

export interface TradeOrder<R>
  extends OrderIntent,
    Pick<TradeVerificationOptions<R>, "actionCode" | "title" | "summary" | "needsPassword"> {
  submit: (confirmation: OrderConfirmation) => Promise<R>;
  /**
   * What the answer calls the orders that it has made, "" where one was made and has no name. Nothing where the answer
   * leaves open whether one was.
   */
  ordersIn: (result: R) => string[] | undefined;
  /** False where the request has no place for the code of an SMS. */
  takesSmsCode?: boolean;
}

/** For answers that name one order. */
export function orderNamed(orderNo: string | undefined): string[] | undefined {
  return orderNo ? [orderNo] : undefined;
}
