import type { TradeChange } from "@/core/events";
import type { TradeVerificationOptions } from "@/features/verification";
import type { Records } from "./transactionRecords";

/** What the user gives to confirm an order, and the number by which the back-end knows it again. */
export interface OrderConfirmation {
  serialNumber: string;
  tradePasswd: string;
  /** From the SMS, where one was asked for. */
  authCode?: string;
}

export interface TradeOrder<R>
  extends Pick<TradeVerificationOptions<R>, "actionCode" | "title" | "summary" | "needsPassword" | "tellNoAnswer"> {
  /** All that makes this order another than the next. Missing where it does no harm to repeat it. */
  content?: object;
  /** The same as the user asked for it, where the content is reckoned from what he has: a third of his shares. */
  wish?: object;
  submit: (confirmation: OrderConfirmation) => Promise<R>;
  /**
   * What the answer calls the orders that it has made, "" where one was made and has no name. Nothing where the answer
   * leaves open whether one was.
   */
  ordersIn: (result: R) => string[] | undefined;
  /**
   * What has become since of something submitted before, while that is no longer under way; by the records, unless
   * said.
   */
  stateOf?: (result: R) => Promise<string | undefined>;
  /** What others hear of, since the books may have changed. */
  change: TradeChange;
  /** False where the request has no place for the code of an SMS. */
  takesSmsCode?: boolean;
  /** Where the user sees what has become of it: among his transactions, unless said. */
  records?: Records;
}

/** For answers that name one order. */
export function orderNamed(orderNo: string | undefined): string[] | undefined {
  return orderNo ? [orderNo] : undefined;
}

/** By which an order without an answer is known again: its content, and what the user asked for. */
export function namesOf({ content, wish }: Pick<TradeOrder<unknown>, "content" | "wish">): string[] {
  return [content, wish].flatMap((part) => (part ? JSON.stringify(part) : []));
}
