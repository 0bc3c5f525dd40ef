import type { ConvertOrder, RedeemOrder } from "@/api/trade/redemption";
import type { TradeSubmitResultVO } from "@/api/trade/submission";
import { TradeApi } from "@/api/trade/TradeApi";
import { TradeChange } from "@/core/events";
import { TextFormat } from "@/ui_kit/format/TextFormat";
import type { PageHandle } from "@/ui_kit/navigation/PageHandle";
import { showTradeResults } from "../order/showTradeResults";
import { type OrderConfirmation, orderNamed, type TradeOrder } from "../order/TradeOrder";
import { payChannelKey } from "../pay_channels/payChannels";

interface Fund {
  code?: string;
  name?: string;
}

type Sale = Omit<RedeemOrder, keyof OrderConfirmation>;
type Conversion = Omit<ConvertOrder, keyof OrderConfirmation>;

export function orderToSell(fund: Fund, sale: Sale, arrival: string | undefined): TradeOrder<TradeSubmitResultVO> {
  const summary = { 卖出: titleOf(fund), 交易份额: sharesText(sale), 到账方式: arrival ?? "" };
  return shareOrder(fund, sale, summary, (confirmation) => TradeApi.redeem({ ...sale, ...confirmation }));
}

export function orderToConvert(fund: Fund, conversion: Conversion, target: Fund): TradeOrder<TradeSubmitResultVO> {
  const summary = { 转出: titleOf(fund), 转入: titleOf(target), 转换份额: sharesText(conversion) };
  return shareOrder(fund, conversion, summary, (confirmation) => TradeApi.convert({ ...conversion, ...confirmation }));
}

/**
 * Returns the order for a sale or a conversion. The user confirms both under the title 卖出. Their requests can't contain
 * an SMS code.
 */
function shareOrder(
  fund: Fund,
  { holding, ...order }: Sale | Conversion,
  summary: Record<string, string>,
  submit: TradeOrder<TradeSubmitResultVO>["submit"],
): TradeOrder<TradeSubmitResultVO> {
  return {
    actionCode: "redeem",
    title: "卖出",
    summary,
    identity: {
      funds: [fund],
      request: { ...order, holding: payChannelKey(holding) },
    },
    submit,
    ordersIn: ({ orderNo }) => orderNamed(orderNo),
    change: TradeChange.sold,
    takesSmsCode: false,
  };
}

function titleOf({ name = "--", code = "--" }: Fund): string {
  return `${name} ${code}`;
}

function sharesText({ applyShare }: { applyShare: number }): string {
  return `${TextFormat.thousands(applyShare)}份`;
}

export function finishShareOrder({ orderNo = "" }: TradeSubmitResultVO, page: PageHandle): void {
  showTradeResults([{ orderNo }], page, "提交成功");
}
