import { BuyChannel, type ConfirmPaymentVO, type UserPaymentVO } from "@/api/trade/purchase";
import type { TradeSubmitResultVO } from "@/api/trade/submission";
import { TradeApi } from "@/api/trade/TradeApi";
import type { Big } from "@/core/decimal";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { feeSummary } from "../common/FeeText";
import { tellRefusal } from "../common/refusals";
import type { OrderConfirmation, TradeOrder } from "../common/TradeSubmitter";
import { payChannelTitle } from "../pay_channels/payChannels";

/** One purchase as it stood when the user pressed the button. */
export interface Purchase {
  fund: { code: string; name: string };
  amount: Big;
  payment: UserPaymentVO;
  estimate: ConfirmPaymentVO | undefined;
  oneClickBuy: boolean;
  usesPoints: boolean;
}

export function orderOf(purchase: Purchase): TradeOrder<TradeSubmitResultVO> {
  const { fund, amount, payment } = purchase;
  const { buyChannel, bankSerial, tradeAccountNo } = payment;
  const isFromCash = buyChannel === BuyChannel.cashAccount;
  return {
    actionCode: "_tradeFund",
    title: "买入",
    summary: summaryOf(purchase),
    content: { code: fund.code, amount: amount.toFixed(2), buyChannel, bankSerial, tradeAccountNo },
    submit: async (confirmation) => identified(await (isFromCash ? buyFromCash : buyByBank)(purchase, confirmation)),
    takesSmsCode: !isFromCash,
    tellRefusal,
  };
}

/** An answer that names no order is none: the purchase may have been made. */
function identified(result: TradeSubmitResultVO): TradeSubmitResultVO {
  const { orderNo, purchaseResultList = [] } = result;
  if (orderNo || purchaseResultList.length > 0) return result;
  throw new ApiError({ code: ReplyCode.unreadable, message: "获取订单编号异常,请稍后重试" });
}

function summaryOf({ fund, amount, payment, estimate }: Purchase): Record<string, string> {
  return {
    买入: `${fund.name} ${fund.code}`,
    交易金额: `${TextFormat.thousands(amount.toNumber())}元`,
    预计买入费用: feeSummary(estimate),
    扣款方式: `${payment.buyChannel === BuyChannel.remittance ? "汇款-" : ""}${payChannelTitle(payment)}`,
  };
}

function buyByBank(purchase: Purchase, confirmation: OrderConfirmation): Promise<TradeSubmitResultVO> {
  const { fund, amount, payment, estimate, oneClickBuy, usesPoints } = purchase;
  return TradeApi.purchase({
    ...fund,
    ...confirmation,
    amount: amount.toNumber(),
    payment,
    oneClickBuy,
    useWuzoDiscount: usesPoints,
    wuzoDeductAmount: estimate?.wuzoDeductAmount,
  });
}

function buyFromCash(
  { fund, amount }: Purchase,
  { serialNumber, tradePasswd }: OrderConfirmation,
): Promise<TradeSubmitResultVO> {
  return TradeApi.mergePayPurchase({ code: fund.code, amount: amount.toNumber(), serialNumber, tradePasswd });
}
