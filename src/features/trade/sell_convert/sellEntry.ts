import type { FundChannelVO, RedeemConvertApplyVO } from "@/api/trade/redemption";
import { Analytics } from "@/core/Analytics";
import { isNotEmptyString } from "@/core/text";
import { AccountGate, marketRiskOf } from "@/features/verification";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageArguments } from "@/ui_kit/navigation/pages";
import { tellApplyFailure } from "../terms/applyFailure";

/** The fund to sell or convert, and whether it can be sold and converted. */
interface FundForSale {
  code: string;
  name: string;
  redeemable: boolean;
  convertible: boolean;
  riskLevel?: number;
}

/** Called by the app's own buttons. Lets the user choose a holding of the fund, and sell or convert it. */
export function entrySellConvert(fund: FundForSale): void {
  applyForSale(fund, async (applyData) => {
    const hint = applyData.redeemTradeApplyVO?.redeemConfirmHint;
    const goOn = () => chooseHolding(fund, applyData);
    if (isNotEmptyString(hint)) showRedeemRetainDialog(hint, fund.code, goOn);
    else goOn();
  });
}

function chooseHolding({ code: _, name: __, ...offer }: FundForSale, applyData: RedeemConvertApplyVO): void {
  if (holdingsIn(applyData).length > 0) pushPage("ShareSelectionPage", { applyData, fromAppEntry: true, ...offer });
  else showToast("获取赎回渠道错误");
}

function showRedeemRetainDialog(hint: string, code: string, onStay: () => void): void {
  showAlertDialog(hint, {
    leftText: "继续卖出",
    rightText: "暂不卖出",
    onLeft() {
      Analytics.onEvent("RedeemRetainDialogStillTradeClick", { FundCode: code });
      onStay();
    },
    onRight: () => Analytics.onEvent("RedeemRetainDialogAbortTradeClick", { FundCode: code }),
  });
}

type SaleOrConversion = FundForSale & Pick<PageArguments<"SellConvertPage">, "targetCode" | "targetName">;

/**
 * Lets the user sell a fund or convert it into another. If they have several holdings of it, they choose one first.
 * With a target fund, they can only convert into that one. Called by web pages, and for the old fund of the cash
 * account (泉钱袋), which was replaced by a new one.
 */
export function sellOrConvert(sale: SaleOrConversion): void {
  const { code: _, name: __, ...offer } = sale;
  applyForSale(sale, async (applyData) => {
    // The risk level is loaded, because a web page could send a lower one, and the user would get no warning.
    const targetRiskLevel = sale.targetCode ? await marketRiskOf(sale.targetCode) : undefined;
    const args = { applyData, fromAppEntry: false, ...offer, targetRiskLevel };
    const [holding, ...others] = holdingsIn(applyData);
    if (others.length > 0) pushPage("ShareSelectionPage", args);
    else if (holding) pushPage("SellConvertPage", { ...args, holding });
    else showToast("未找到支付渠道相关信息!");
  });
}

async function applyForSale(
  { code, name }: FundForSale,
  onApplied: (terms: RedeemConvertApplyVO) => Promise<void>,
): Promise<void> {
  const { mayTrade } = await AccountGate.checkBeforeTrade();
  if (!mayTrade) return;
  await submitForm(async () => {
    const { TradeApi } = await import("@/api/trade/TradeApi");
    await onApplied(await TradeApi.applyRedeemConvert(code, name));
  }, tellApplyFailure);
}

function holdingsIn({ redeemTradeApplyVO }: RedeemConvertApplyVO): FundChannelVO[] {
  return redeemTradeApplyVO?.fundChannels ?? [];
}
