import type { PurchaseTradeApplyVO } from "@/api/trade/batchPurchase";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { Big, sum } from "@/core/decimal";
import { isAboveCardLimit, isAboveCashBalance } from "../pay_channels/payChannels";

type Bounds = Pick<PurchaseTradeApplyVO, "minPerBuyAmount" | "maxPerBuyAmount">;

/** One fund, and how much of it is to be bought. */
interface Purchase {
  yuan: Big;
  fund: Bounds;
}

const isBelow = (yuan: Big, { minPerBuyAmount = 0 }: Bounds) => yuan.lt(minPerBuyAmount);
const isAbove = (yuan: Big, { maxPerBuyAmount = 0 }: Bounds) => maxPerBuyAmount > 0 && yuan.gt(maxPerBuyAmount);

export function isWithinBounds(yuan: Big, fund: Bounds): boolean {
  return !isBelow(yuan, fund) && !isAbove(yuan, fund);
}

/** What stands under an amount that can't be bought. */
export function obstacleToAmount({ yuan, fund }: Purchase, payment: UserPaymentVO | undefined): string | undefined {
  const money = (limit = 0) => `${Big(limit).toFixed(2)}元`;
  if (isBelow(yuan, fund)) return `最低买入${money(fund.minPerBuyAmount)}`;
  if (isAbove(yuan, fund)) return `买入金额超出单笔最高申购限额${money(fund.maxPerBuyAmount)}`;
  return payment && isAboveChannelLimit(payment, yuan) ? "买入金额超出银行单笔限额" : undefined;
}

function isAboveChannelLimit(payment: UserPaymentVO, yuan: Big): boolean {
  if (payment.buyChannel === BuyChannel.bankCard) return isAboveCardLimit(payment, yuan);
  return payment.perTrade !== undefined && yuan.gt(payment.perTrade);
}

/** What keeps the whole batch from being bought, as the user is told it. */
export function obstacleToBatch(purchases: Purchase[], payment: UserPaymentVO): string | undefined {
  const total = sum(purchases.map(({ yuan }) => yuan));
  if (total.eq(0) || purchases.some(({ yuan, fund }) => !isWithinBounds(yuan, fund))) return "请输入正确的购买金额";
  if (isAboveCashBalance(payment, total)) return "购买金额超出可用余额";
  const { buyChannel, perDay = 0 } = payment;
  const isAboveDay = buyChannel === BuyChannel.bankCard && perDay > 0 && total.gt(perDay);
  // The first fund's own limit is told before that of the day, those of the others after it.
  for (const { yuan } of purchases) {
    if (isAboveCardLimit(payment, yuan)) return "单笔购买金额超出银行卡单笔支付限额";
    if (isAboveDay) return "购买总金额超出银行卡单日支付限额";
  }
  return undefined;
}
