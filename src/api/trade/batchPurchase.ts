import { moment } from "@/core/moment";
import { recordReply } from "@/core/net/BaseApi";
import { list, nested, type RecordOf, real, record, text } from "@/core/record";
import { UnreadFileResultVO } from "./documents";
import { UserPaymentVO } from "./purchase";
import { serialNumberOfPart } from "./serialNumber";
import { ask, submit } from "./tradeService";

/** The terms for buying one fund of a batch. */
export const PurchaseTradeApplyVO = record({
  code: text,
  name: text,
  businessFlag: text,
  tradeConfirmRule: text,
  fundTypeLabel: text,
  minPerBuyAmount: real,
  maxPerBuyAmount: real,
  unreadFileResult: nested(UnreadFileResultVO).leftOut(),
});
export type PurchaseTradeApplyVO = RecordOf<typeof PurchaseTradeApplyVO>;

export const BatchPurchaseApplyVO = record({
  purchaseTradeApplyVOs: list(PurchaseTradeApplyVO).unwritten(),
  /** The payment methods for the whole batch. */
  userPayments: list(UserPaymentVO).unwritten(),
});
export type BatchPurchaseApplyVO = RecordOf<typeof BatchPurchaseApplyVO>;

export const BatchPurchaseOrderVO = record({ orderNo: text, confirmDate: moment, profitDate: moment });
export type BatchPurchaseOrderVO = RecordOf<typeof BatchPurchaseOrderVO>;

/** The outcome for one fund. `code` is "00000" or says why the fund wasn't bought. */
export const BatchPurchaseItemResultVO = record({
  code: text,
  message: text,
  data: nested(BatchPurchaseOrderVO).leftOut(),
});
export type BatchPurchaseItemResultVO = RecordOf<typeof BatchPurchaseItemResultVO>;

/** One result for each fund, in the order of the submission. */
export const BatchPurchaseResultVO = record({ purchaseResultList: list(BatchPurchaseItemResultVO).leftOut() });
export type BatchPurchaseResultVO = RecordOf<typeof BatchPurchaseResultVO>;

export interface BatchApplyRequestVO {
  code: string;
  name: string;
}

export interface BatchPurchaseItem {
  code: string;
  name: string;
  amount: number;
  oneClickBuy: boolean;
}

export interface BatchPurchaseOrder {
  items: BatchPurchaseItem[];
  /** The payment method for all funds. */
  payment: UserPaymentVO;
  /** An order that is sent again keeps its serial number, so that no fund is bought twice. */
  serialNumber: string;
  tradePasswd: string;
  authCode?: string;
}

export const batchPurchaseApi = {
  applyBatchPurchase: (funds: BatchApplyRequestVO[]) =>
    ask("/trade/applyBatchPurchase", recordReply(BatchPurchaseApplyVO), {
      applyTradeRequests: funds.map(({ code, name }) => ({ code, name })),
    }),

  batchPurchase: ({ items, payment, serialNumber, tradePasswd, authCode = "" }: BatchPurchaseOrder) =>
    submit("/trade/batchPurchase", recordReply(BatchPurchaseResultVO), {
      purchaseRequestList: items.map(({ code, name, amount, oneClickBuy }, index) => ({
        code,
        name,
        amount,
        // The back-end expects the spelling `onClickBuy`.
        onClickBuy: oneClickBuy,
        buyChannel: payment.buyChannel,
        bankSerial: payment.bankSerial,
        bankCardNo: payment.bankCardNo,
        bankMobile: payment.bankMobile,
        moneyAccount: payment.moneyAccount,
        tradeAccountNo: payment.tradeAccountNo,
        useWuzoDiscount: false,
        serialNumber: serialNumberOfPart(serialNumber, index),
        tradePasswd,
        authCode,
        riskFlag: true,
        riskWarnFlag: true,
      })),
    }),
};
