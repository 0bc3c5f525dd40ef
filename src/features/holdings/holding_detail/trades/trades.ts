import { type FundTradeFlagsVO, isBuyable, isSellable } from "@/api/market/tradeFlags";
import type { HoldingFundDetailVO } from "@/api/trade/holdings";
import { Analytics } from "@/core/Analytics";
import { cashFundCode } from "@/core/config/cashFunds";
import { entryAipPage, entryFundPurchaseSubscribePage, entrySellConvert } from "@/features/trade";
import { showAlertDialog } from "@/ui_kit/dialog/alerts";
import { showToast } from "@/ui_kit/dialog/toast";
import { openWebPage, tradePages } from "@/web/webPages";

export interface HeldFund {
  code: string;
  name: string;
}

export function flagsOf({ fundNavWithTrade }: HoldingFundDetailVO): Partial<FundTradeFlagsVO> {
  return fundNavWithTrade ?? {};
}

/** Whether the fund is a private placement, which is traded on web pages. */
export function isPrivatePlacement(detail: HoldingFundDetailVO): boolean {
  return flagsOf(detail).pmsType === 2;
}

export function openPrivatePlacement(code: string): void {
  openWebPage(`${tradePages}PrivatePlacementFundDetail?code=${code}`);
}

export function sell({ code, name }: HeldFund, detail: HoldingFundDetailVO): void {
  if (!isSellable(flagsOf(detail), detail.directHoldingAmount)) {
    showToast(detail.directHoldingAmount > 0 ? "该基金暂未开放转换/卖出" : "可用份额为0,暂不能进行后续操作");
    return;
  }
  if (isPrivatePlacement(detail)) {
    const address = `${tradePages}RedeemAndConvert?code=${code}&name=${encodeURIComponent(name)}&pmsType=2`;
    openWebPage(address, name || "转换/卖出页");
  } else {
    const { redeemable = false, convertible = false, riskLevel } = flagsOf(detail);
    entrySellConvert({ code, name, redeemable, convertible, riskLevel });
  }
  Analytics.onEvent("HoldingDetailEntryRedeemClick", { code });
}

export function startPlan({ code, name }: HeldFund, detail: HoldingFundDetailVO): void {
  entryAipPage(code, name, flagsOf(detail).riskLevel);
  Analytics.onEvent("HoldingDetailEntryAIPTradeClick", { code });
}

/** Opens the trade page. For the old fund of the cash account (泉钱袋), the user can choose the new fund instead. */
export function buy({ code }: HeldFund, detail: HoldingFundDetailVO, isFormerCashFund: boolean): void {
  const enter = (bought: string) => {
    entryFundPurchaseSubscribePage(bought, flagsOf(detail).riskLevel);
    Analytics.onEvent("HoldingDetailEntryFundTradeClick", { code });
  };
  if (!isBuyable(flagsOf(detail))) return;
  if (isPrivatePlacement(detail)) openPrivatePlacement(code);
  else if (!isFormerCashFund) enter(code);
  else {
    showAlertDialog("泉钱袋已升级,如您需要充值泉钱袋,可以点击泉钱袋充值进入充值页面", {
      title: "泉钱袋升级啦～",
      leftText: "泉钱袋充值",
      rightText: "继续买入",
      onLeft: () => enter(cashFundCode),
      onRight: () => enter(code),
    });
  }
}
