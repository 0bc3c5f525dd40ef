import { BuyChannel, type ConfirmPaymentVO, type UserPaymentVO } from "@/api/trade/purchase";
import type { TradeSubmitResultVO } from "@/api/trade/submission";
import { TradeApi } from "@/api/trade/TradeApi";
import type { Big } from "@/core/decimal";
import { TradeChange } from "@/core/events";
import { ApiError, ReplyCode } from "@/core/net/envelope";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import { feeSummary } from "../common/FeeText";
import { type OrderConfirmation, orderNamed, type TradeOrder } from "../order/TradeOrder";
import { payChannelTitle, payerKey } from "../pay_channels/payChannels";

/** A complete purchase, ready to be submitted. */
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
  const isFromCash = payment.buyChannel === BuyChannel.cashAccount;
  return {
    actionCode: "_tradeFund",
    title: "买入",
    summary: summaryOf(purchase),
    identity: {
      funds: [fund],
      request: { code: fund.code, amount: amount.toFixed(2), payer: payerKey(payment) },
    },
    submit: (confirmation) => (isFromCash ? buyFromCash : buyByBank)(purchase, confirmation),
    ordersIn: paidOrders,
    change: TradeChange.purchased,
    takesSmsCode: !isFromCash,
  };
}

/**
 * Returns the order number or, if the payment was split, the order numbers of all parts that were paid. `undefined` if
 * the reply doesn't tell what became of the order or of a part.
 */
export function paidOrders({ orderNo, purchaseResultList: parts = [] }: TradeSubmitResultVO): string[] | undefined {
  if (parts.length === 0) return orderNamed(orderNo);
  const paid = parts.filter(({ code }) => code === ReplyCode.success);
  const names = paid.flatMap(({ data }) => data?.orderNo || []);
  return names.length === paid.length && parts.every(({ code }) => code) ? names : undefined;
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

/**
 * Pays from the cash account. The back-end may split the payment into parts. If no part could be paid, rejects with the
 * reason that it gives for the first part.
 */
async function buyFromCash(
  { fund, amount }: Purchase,
  { serialNumber, tradePasswd }: OrderConfirmation,
): Promise<TradeSubmitResultVO> {
  const order = { code: fund.code, amount: amount.toNumber(), serialNumber, tradePasswd };
  const result = await TradeApi.mergePayPurchase(order);
  const [refusal] = result.purchaseResultList ?? [];
  if (!refusal || paidOrders(result)?.length !== 0) return result;
  throw new ApiError({ code: refusal.code ?? "", message: refusal.msg ?? "", level: -1 });
}
