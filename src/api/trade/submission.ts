import { list, nested, type RecordOf, real, record, text, truth } from "@/core/record";

/** One of the orders into which the back-end can split a purchase from the cash account. */
export const MergedPayOrderVO = record({ paymentName: text, orderNo: text, amount: real });
export type MergedPayOrderVO = RecordOf<typeof MergedPayOrderVO>;

/** The outcome of one order of a split purchase. `code` is "00000" or says why this order has failed. */
export const MergedPayResultVO = record({ code: text, msg: text, data: nested(MergedPayOrderVO).leftOut() });
export type MergedPayResultVO = RecordOf<typeof MergedPayResultVO>;

/**
 * The reply to a purchase, sale or conversion. If the back-end refuses an order until it gets an SMS code, the
 * refusal's data has the same form.
 */
export const TradeSubmitResultVO = record({
  amount: real,
  code: text,
  confirmDate: text,
  name: text,
  orderNo: text,
  payAmount: real,
  profitDate: text,
  is2fa: truth.from("2fa").to("is2fa"),
  mobile2fa: text,
  smsSerialNo: text,
  purchaseResultList: list(MergedPayResultVO),
});
export type TradeSubmitResultVO = RecordOf<typeof TradeSubmitResultVO>;
