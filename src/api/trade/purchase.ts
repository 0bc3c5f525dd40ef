import { recordReply } from "@/core/net/BaseApi";
import { integer, list, nested, type RecordOf, real, record, text, truth } from "@/core/record";
import { ClientInfoVO } from "@/core/store/UserInfoVO";
import { TradeConfirmRuleVO, UnreadFileResultVO } from "./documents";
import { TradeSubmitResultVO } from "./submission";
import { ask, routed, submit } from "./tradeService";

export const BuyChannel = { bankCard: 0, cashAccount: 1, remittance: 2 } as const;

/**
 * A payment method. For a bank card, a limit of 0 stands for no limit. A cash account with a `perTrade` of 0 can't pay.
 */
export const UserPaymentVO = record({
  alias: text,
  availableBalance: real,
  bankCardNo: text,
  bankDesc: text,
  bankId: text,
  bankLogo: text,
  bankMobile: text,
  bankName: text,
  bankSerial: text,
  bankSerialName: text,
  capitalMode: text,
  capitalModeName: text,
  clientNo: text,
  detailFundWay: text,
  discount: text,
  feeRate: text,
  limitDesc: text,
  moneyAccount: text,
  perDay: real,
  perMonth: real,
  perTrade: real,
  recommended: truth,
  remit: truth,
  status: text,
  supportFast: truth,
  supportResetPwd: truth,
  tradeAccountNo: text,
  tradeCount: text,
  /** One of `BuyChannel`. */
  buyChannel: integer,
  /** Whether the cash account must be upgraded before it can pay. */
  toUpgradeCashFund: truth,
  recentUsed: truth.or(false),
  minPerBuyAmount: real,
});
export type UserPaymentVO = RecordOf<typeof UserPaymentVO>;

const feeFields = {
  is2fa: truth.from("2fa"),
  /** As a fraction, like all rates here: 0.0015 is 0.15 %. */
  afterDiscountRate: real,
  beforeDiscountRate: real,
  /** The discounted rate divided by the full one. 1 if there is no discount. */
  discountRate: real,
  discountedFare: real,
  fare: real,
  fareRate: real,
  wuzoAvailableBalance: real,
  /** In yuan. The part of the fee that is paid with reward points. */
  wuzoDeductAmount: real,
};

/** The reward points with which the user can pay a part of the fee. */
export const PointsPaymentVO = record(feeFields);
export type PointsPaymentVO = RecordOf<typeof PointsPaymentVO>;

/** The fee for the amount that the user has typed. */
export const ConfirmPaymentVO = record({
  ...feeFields,
  /** "2" stands for a fixed fee for each trade. */
  feePolicy: text,
});
export type ConfirmPaymentVO = RecordOf<typeof ConfirmPaymentVO>;

/** The terms of a purchase or of a new investment plan. */
export const PurchaseApplyVO = record({
  amountHint: text,
  /** "20" stands for the subscription to a new fund. */
  businessFlag: text,
  clientInfo: nested(ClientInfoVO).leftOut(),
  code: text,
  feeRate: text,
  feeRateBeforeDiscount: text,
  wuzoPayment: nested(PointsPaymentVO).leftOut(),
  maxPerBuyAmount: real,
  minPerBuyAmount: real,
  maxPerDayBuyAmount: real.unwritten(),
  name: text,
  oneClickBuy: truth,
  riskFlag: truth,
  riskFlagPrompt: text,
  secondFactorAuth: truth,
  tradeConfirmRule: text,
  defaultCashFundCode: text,
  unreadFileResult: nested(UnreadFileResultVO).leftOut(),
  unreadFileTypes: list(TradeConfirmRuleVO).leftOut(),
  useWuzoDiscount: truth,
  userPayments: list(UserPaymentVO).or([]),
  /** The time by which a remittance must have arrived. */
  paymentDueDate: text,
  monetaryArrivalDate: text,
  rollProduct: truth,
  rollValue: integer,
  riskLevel: integer,
  lockupDesc: text,
  latestInvestDate: text,
  /** Whether the fund is a money-market fund. */
  cashFundCode: truth,
});
export type PurchaseApplyVO = RecordOf<typeof PurchaseApplyVO>;

export interface FeeQuestion {
  fundCode: string;
  payment: UserPaymentVO | undefined;
  /** The back-end's number for the kind of trade. For purchases, this is the `businessFlag` of `PurchaseApplyVO`. */
  bizFlag: string | undefined;
  wuzoBalance: number | undefined;
  useWuzoDiscount: boolean;
  orderAmount: number | undefined;
  oneClickBuy: boolean;
}

export interface PurchaseOrder {
  code: string;
  name: string;
  amount: number;
  payment: UserPaymentVO;
  serialNumber: string;
  tradePasswd: string;
  /** The code from an SMS, if the back-end has demanded one. */
  authCode?: string;
  wuzoDeductAmount?: number;
  oneClickBuy: boolean;
  useWuzoDiscount: boolean;
}

export interface MergedPurchaseOrder {
  code: string;
  amount: number;
  serialNumber: string;
  tradePasswd: string;
}

export const purchaseApi = {
  applyPurchase: (code: string) => ask("/trade/applyPurchase", recordReply(PurchaseApplyVO), { code }),

  /** Loads the terms of a new investment plan. */
  applyAip: (code: string, name: string) => ask("/trade/applyAip", recordReply(PurchaseApplyVO), { code, name }),

  /** Loads an estimate of the fee. All requests of one page have the same request id. */
  confirmPayment: (question: FeeQuestion, requestId?: string) =>
    ask(
      "/trade/confirmPayment",
      recordReply(ConfirmPaymentVO),
      {
        fundCode: question.fundCode,
        bankSerial: question.payment?.bankSerial,
        bizFlag: question.bizFlag,
        buyChannel: question.payment?.buyChannel,
        wuzoBalance: question.wuzoBalance,
        useWuzoDiscount: question.useWuzoDiscount,
        orderAmount: question.orderAmount,
        oneClickBuy: question.oneClickBuy,
        targetFundCode: "",
        applyShare: 0,
      },
      requestId,
    ),

  /** Buys by bank card or remittance. */
  purchase: ({ payment, ...order }: PurchaseOrder) =>
    submit(
      "/trade/purchase",
      recordReply(TradeSubmitResultVO),
      {
        riskFlag: true,
        riskWarnFlag: true,
        code: order.code,
        name: order.name,
        amount: order.amount,
        buyChannel: payment.buyChannel?.toString(),
        serialNumber: order.serialNumber,
        tradePasswd: order.tradePasswd,
        authCode: order.authCode ?? "",
        bankCardNo: payment.bankCardNo,
        bankMobile: payment.bankMobile,
        bankSerial: payment.bankSerial,
        wuzoDeductAmount: order.wuzoDeductAmount ?? 0,
        moneyAccount: payment.moneyAccount,
        oneClickBuy: order.oneClickBuy,
        tradeAccountNo: payment.tradeAccountNo,
        useWuzoDiscount: order.useWuzoDiscount,
      },
      routed,
    ),

  /** Buys with the money in the cash account. The back-end may split the payment into several orders. */
  mergePayPurchase: ({ code, amount, serialNumber, tradePasswd }: MergedPurchaseOrder) =>
    submit(
      "/trade/mergePayPurchase",
      recordReply(TradeSubmitResultVO),
      { riskFlag: true, riskWarnFlag: true, code, amount, serialNumber, tradePasswd },
      routed,
    ),
};
