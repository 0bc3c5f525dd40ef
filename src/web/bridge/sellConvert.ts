import type { RedeemConvertApplyVO } from "@/api/trade/redemption";
import { ApiError } from "@/core/net/envelope";
import { integer, type RecordOf, record, text, truth } from "@/core/record";
import { showErrorPrompt } from "@/ui_kit/dialog/alerts";
import { withLoading } from "@/ui_kit/dialog/loading";
import { showToast } from "@/ui_kit/dialog/toast";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { webFeatures } from "../features";

const sale = {
  code: text.or(""),
  name: text.or(""),
  redeemable: truth.or(false),
  convertible: truth.or(false),
  riskLevel: integer,
};
export const SaleParams = record(sale);
type SaleParams = RecordOf<typeof SaleParams>;
export const ConversionParams = record({ ...sale, targetCode: text, targetName: text, targetRiskLevel: integer });
type ConversionParams = RecordOf<typeof ConversionParams>;

/** Leads to the sale or conversion of a holding: at once where it lies in one account, else by a choice. */
export function sellOrConvert(params: ConversionParams): void {
  webFeatures.checkBeforeTrade(async () => {
    try {
      openSale(params, await withLoading(() => apply(params)));
    } catch (error) {
      if (error instanceof ApiError) tellFailure(error);
    }
  });
}

async function apply({ code, name }: SaleParams): Promise<RedeemConvertApplyVO> {
  const { TradeApi } = await import("@/api/trade/TradeApi");
  return TradeApi.applyRedeemConvert(code, name);
}

function openSale({ code, name, ...offer }: ConversionParams, applyData: RedeemConvertApplyVO): void {
  const holdings = applyData.redeemTradeApplyVO?.fundChannels?.length ?? 0;
  const args = { applyData, fromAppEntry: false, ...offer };
  if (holdings > 1) pushPage("ShareSelectionPage", args);
  else if (holdings === 1) pushPage("SellConvertPage", { ...args, channelIndex: 0 });
  else showToast("未找到支付渠道相关信息!");
}

function tellFailure({ code, message }: ApiError): void {
  if (code === "A1102") webFeatures.showModifyTradePasswordPrompt();
  else showErrorPrompt(message || "网络连接失败，请稍后重试", code);
}
