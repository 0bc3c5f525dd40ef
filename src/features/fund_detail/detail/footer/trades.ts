/*
 * Reports the three trading actions for a fund to analytics and hands the fund over to the
 * matching trade entry. Every action takes its flags from one helper, which gives an empty object
 * while the quotation or its trade part is absent, so the risk level is then undefined. Only
 * selling can be refused, with a toast and without an event.
 */
import type { FundDetailVO } from "@/api/market/fundDetail";
import { type FundTradeFlagsVO, isSellable } from "@/api/market/tradeFlags";
import { Analytics } from "@/core/Analytics";
import { appendTestStatistics } from "@/core/appLog";
import { entryAipPage, entryFundPurchaseSubscribePage, entrySellConvert } from "@/features/trade";
import { showToast } from "@/ui_kit/dialog/toast";
import type { FundShown } from "../FundShown";

export function flagsOf({ quotationData }: FundDetailVO): Partial<FundTradeFlagsVO> {
  return quotationData?.fundNavWithTrade ?? {};
}

export async function buy({ code, name }: FundShown, detail: FundDetailVO): Promise<void> {
  Analytics.onEvent("FundDetailEntryFundTradeClick", { code });
  await appendTestStatistics(`基金名称:${name}---基金代码${code}`);
  entryFundPurchaseSubscribePage(code, flagsOf(detail).riskLevel);
}

export function startPlan({ code, name }: FundShown, detail: FundDetailVO): void {
  entryAipPage(code, name, flagsOf(detail).riskLevel);
  Analytics.onEvent("FundDetailEntryFundAIPClick", { code });
}

export function sell(fund: FundShown, detail: FundDetailVO): void {
  if (!isSellable(flagsOf(detail), detail.holdingData?.directHoldingAmount)) {
    showToast("该基金暂未开放转换/卖出");
    return;
  }
  // Both flags are optional in the record and count as false if they are missing, while riskLevel
  // may stay undefined.
  const { redeemable = false, convertible = false, riskLevel } = flagsOf(detail);
  entrySellConvert({ ...fund, redeemable, convertible, riskLevel });
  Analytics.onEvent("FundDetailEntryFundRedeemClick", { code: fund.code });
}
