import { Analytics } from "@/core/Analytics";
import { isNotEmptyString } from "@/core/text";
import { presentTime } from "@/core/time";
import { AccountGate, marketRiskOf } from "@/features/verification";
import { showAlertDialog, showFailure } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { submitForm } from "@/ui_kit/forms/submitForm";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { tellApplyFailure } from "../common/applyFailure";
import type { SaleArguments, SaleTerms } from "../routes";

/** The fund that is held, and what may be done with it. */
interface FundForSale {
  code: string;
  name: string;
  redeemable: boolean;
  convertible: boolean;
  riskLevel?: number;
}

/** Leads the app's own buttons to the sale or conversion of a fund: the user chooses among the holdings of it. */
export function entrySellConvert(fund: FundForSale): void {
  applyForSale(fund, (terms) => {
    const hint = terms.applyData.redeemTradeApplyVO?.redeemConfirmHint;
    const goOn = () => chooseHolding(fund, terms);
    if (isNotEmptyString(hint)) showRedeemRetainDialog(hint, fund.code, goOn);
    else goOn();
  });
}

function chooseHolding({ code: _, name: __, ...offer }: FundForSale, terms: SaleTerms): void {
  if (countHoldings(terms) > 0) pushPage("ShareSelectionPage", { ...terms, fromAppEntry: true, ...offer });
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

type SaleOrConversion = FundForSale & Pick<SaleArguments, "targetCode" | "targetName">;

/** The same for web pages and for who pays with a former cash fund: one holding needs no choice, a target is kept. */
export function sellOrConvert(sale: SaleOrConversion): void {
  const { code: _, name: __, ...offer } = sale;
  applyForSale(sale, (terms) => {
    const open = (targetRiskLevel?: number) => {
      const args = { ...terms, fromAppEntry: false, ...offer, targetRiskLevel };
      const holdings = countHoldings(terms);
      if (holdings > 1) pushPage("ShareSelectionPage", args);
      else if (holdings === 1) pushPage("SellConvertPage", { ...args, channelIndex: 0 });
      else showToast("未找到支付渠道相关信息!");
    };
    // Whatever a web page says of it: a careful investor must not get past the gate by its word.
    if (sale.targetCode) marketRiskOf(sale.targetCode).then(open, showFailure);
    else open();
  });
}

async function applyForSale({ code, name }: FundForSale, onApplied: (terms: SaleTerms) => void): Promise<void> {
  const { mayTrade } = await AccountGate.checkBeforeTrade();
  if (mayTrade) await submitForm(async () => onApplied(await fetchTerms({ code, name })), tellApplyFailure);
}

export async function fetchTerms({ code, name }: { code: string; name: string }): Promise<SaleTerms> {
  const appliedAt = presentTime();
  const { TradeApi } = await import("@/api/trade/TradeApi");
  return { applyData: await TradeApi.applyRedeemConvert(code, name), appliedAt };
}

function countHoldings({ applyData }: SaleTerms): number {
  return applyData.redeemTradeApplyVO?.fundChannels?.length ?? 0;
}
