import { recordReply } from "@/core/net/BaseApi";
import { integer, list, nested, type RecordOf, record, text, truth } from "@/core/record";
import { doubleText } from "@/core/text";
import { TimelineVO } from "../market/timeline";
import { get, submit } from "./tradeService";

export const OrderVO = record({
  orderNo: text,
  amount: text,
  code: text,
  confirmFlag: integer,
  inProcess: truth,
  name: text,
  state: text,
  tradeDate: text,
  type: integer,
  typeStr: text,
  /** The code and name of the fund that a conversion buys. Unset for other orders. */
  targetFundCode: text,
  targetFundName: text,
});
export type OrderVO = RecordOf<typeof OrderVO>;

export const OrderListVO = record({ orderList: list(OrderVO).leftOut() });
export type OrderListVO = RecordOf<typeof OrderListVO>;

/** Two values of an order's `type`. The app doesn't need to recognise the others. */
export const OrderType = { purchase: 0, plan: 3 } as const;

/** For an order paid by remittance: where the user must send the money. */
const remittanceFields = {
  remitTitle: text,
  remitInfo: text,
  /** The bank card from which the money must come. */
  remitCard: text,
  remitAccountName: text,
  remitAccountNumber: text,
  remitAccountBank: text,
};

export const OrderInfoItemVO = record({ title: text, value: text });
export type OrderInfoItemVO = RecordOf<typeof OrderInfoItemVO>;

export const OrderDetailVO = record({
  amount: text,
  amountExt: text,
  businessFlag: text,
  businessFlagStr: text,
  code: text,
  name: text,
  orderInfoMap: list(OrderInfoItemVO).leftOut(),
  orderInfoMapExt: list(OrderInfoItemVO).leftOut(),
  orderNo: text,
  orderSubTitle: text,
  orderTitle: text,
  orderTitleExt: text,
  /**
   * For a conversion: the name of the sold fund, with its code in brackets. `orderTitleTarget` is that of the bought
   * fund.
   */
  orderTitleOrigin: text,
  orderTitleTarget: text,
  revocable: truth,
  timeLine: nested(TimelineVO).leftOut(),
  type: integer,
  typeStr: text,
  /** Only set if a plan has made the order: the plan's `tradeType`. `protocolNo` identifies the plan. */
  aipType: integer,
  protocolNo: text,
  ...remittanceFields,
  infoTitle: text,
  infoContent: text,
});
export type OrderDetailVO = RecordOf<typeof OrderDetailVO>;

export const CancelOrderVO = record({ orderNo: text });
export type CancelOrderVO = RecordOf<typeof CancelOrderVO>;

/** A link below the result of a trade. */
export const JumpInfoVO = record({ title: text, link: text, type: text });
export type JumpInfoVO = RecordOf<typeof JumpInfoVO>;

/** The result of a trade that was just submitted. */
export const TradeResultVO = record({
  businessFlag: text,
  businessFlagStr: text,
  orderNo: text,
  orderInformation: text,
  orderTitle: text,
  orderTitleOrigin: text,
  /** The fund that a conversion buys. Empty for other trades. */
  orderTitleTarget: text,
  timeLine: nested(TimelineVO).leftOut(),
  type: integer,
  typeStr: text,
  ...remittanceFields,
  infoTitle: text,
  infoContent: text,
  jumpInfo: list(JumpInfoVO),
});
export type TradeResultVO = RecordOf<typeof TradeResultVO>;

/** Whether orders were made with the fund house itself, or with an agency that sells its funds. */
export const SalerType = { direct: "1", agency: "2" } as const;
export type SalerType = (typeof SalerType)[keyof typeof SalerType];

export interface OrderListQuestion {
  /** Empty to load the orders of all funds. */
  fundCode: string;
  salerType: SalerType;
  pageNum: number;
  /** The last order number of the previous page. Only needed for orders made with agencies, from the third page on. */
  upperBound?: string;
}

export interface TradeResultQuestion {
  orderNo: string;
  protocolNo?: string;
  /**
   * The amount that the user typed, for a purchase that the back-end has split into several orders. `applyAmount` is
   * the sum of the orders that have succeeded.
   */
  buyAmount?: number;
  applyAmount?: number;
}

export const ORDERS_A_PAGE = 50;

export const ordersApi = {
  getOrderList: ({ fundCode, salerType, pageNum, upperBound = "" }: OrderListQuestion) =>
    get("/trade/orderList", recordReply(OrderListVO), {
      salerType,
      upperBound,
      fundCode,
      businessType: "",
      confirmFlag: 0,
      pageNum,
      pageSize: ORDERS_A_PAGE,
      periodType: "FROM_START",
    }),

  getOrderDetail: (orderNo: string) => get("/trade/orderDetail", recordReply(OrderDetailVO), { orderNo }),

  cancelOrder: (orderNo: string, tradePasswd: string) =>
    submit("/trade/cancel", recordReply(CancelOrderVO), { orderNo, tradePasswd }),

  getTradeResult: ({ orderNo, protocolNo = "", buyAmount = 0, applyAmount = 0 }: TradeResultQuestion) =>
    get("/trade/tradeResult", recordReply(TradeResultVO), {
      orderNo,
      protocolNo,
      ...(buyAmount > 0 && applyAmount > 0 && { tradeExt: amountsText(buyAmount, applyAmount) }),
    }),
};

function amountsText(buyAmount: number, applyAmount: number): string {
  return `{"buyAmount":${doubleText(buyAmount)},"applyAmount":${doubleText(applyAmount)}}`;
}
