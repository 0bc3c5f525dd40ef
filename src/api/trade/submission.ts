import { list, nested, type RecordOf, real, record, text, truth } from "@/core/record";

/** The order made for one part of a merged payment. */
export const MergedPayOrderVO = record({ paymentName: text, orderNo: text, amount: real });
export type MergedPayOrderVO = RecordOf<typeof MergedPayOrderVO>;

/** The outcome of one part of a merged payment: code "00000" or why it failed. */
export const MergedPayResultVO = record({ code: text, msg: text, data: nested(MergedPayOrderVO).leftOut() });
export type MergedPayResultVO = RecordOf<typeof MergedPayResultVO>;

/**
 * The reply to a purchase, redemption or conversion. The data of a failure that asks for a code by SMS is of the
 * same form.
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
